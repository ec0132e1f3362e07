// Gives the SDK access to the device: its language, id and memory, and data that several games on the device share. In
// the first scene, this component must come after `Harbleck`, which loads the saved data. Use it on the main thread
// only; its events are raised there, too.
#pragma once

#include <deque>
#include <map>

#include "engine/scene/SceneObject.h"
#include "engine/system/Background.h"
#include "engine/system/PerRun.h"
#include "sdk/core/native/AES.h"
#include "sdk/core/native/IVemraToolsNativeBridge.h"
#include "sdk/core/native/NativeEvents.h"

namespace Harbleck {

struct PlatformUtils {
    static std::string GetCurrentPlatformName();
};

class VemraTools : public Component {
public:
    AUTHORED(Component)

    // Null until the first scene has created it.
    static VemraTools* Instance();

    // --- Device. Its language, such as "de-DE", is available before there is an instance.
    static std::string GetDeviceLanguage();
    void RequestDeviceId() { vemraTools->RequestDeviceId(); }
    // Raises `OnReceivedInstallReferer` when the referrer is known. If it was saved before, this happens during the
    // call.
    void RequestInstallReferer();
    inline static PerRun<Event<const std::string&>> OnReceivedDeviceAppSetId;
    inline static PerRun<Event<const InstallRefererData&>> OnReceivedInstallReferer;
    // Raised instead of `OnReceivedInstallReferer` if the answer can't be parsed, so that callers don't wait any
    // longer.
    inline static PerRun<Event<>> OnDroppedInstallReferer;
    inline static PerRun<Event<const std::string&>> OnReceivedANR;

    // In megabytes.
    int GetCurrentlyUsedMemory() { return vemraTools->GetCurrentlyUsedMemory(); }
    int GetTotalAvailableMemory() { return vemraTools->GetTotalAvailableMemory(); }
    bool ContainsDataInPackage(const std::string& data) { return vemraTools->ContainsDataInPackage(data); }
    std::string GetInstalledAppsString() { return vemraTools->GetInstalledAppsString(); }
    std::string GetSharedPrefValue(const std::string& key) { return vemraTools->GetSharedPrefsValue(key); }

    // --- Shared storage. Without the options that `AES` needs, nothing is stored or found.
    std::string GetValue(const std::string& key, const std::string& defaultValue);
    void SetValue(const std::string& key, const std::string& value);
    void RemoveValue(const std::string& key);
    // These functions don't block the main thread. Requests for the same key are processed one after the other.
    void GetValueAsync(const std::string& key, std::function<void(std::string)> callback, std::string defaultValue);
    void SetValueAsync(const std::string& key, std::string value, std::function<void(bool stored)> callback = {});
    // Always empty, because games can't access the files of the shared storage directly.
    std::optional<std::string> GetSharedStoragePath() const { return std::nullopt; }
    std::string EncryptAES256(const std::string& data) { return vemraTools->EncryptAES256(data); }
    std::string DecryptAES256(const std::string& data) { return vemraTools->DecryptAES256(data); }

    // --- Install records: which game has sent the player to another game's store page
    std::vector<InstallTrackerData> GetInstallTrackerByTarget(const std::string& target);
    void SaveInstallTracker(const InstallTrackerData& record) { vemraTools->SaveInstallTracker(record); }
    void RemoveInstallTackerByTarget(const std::string& target) { vemraTools->RemoveInstallTackerByTarget(target); }
    void RemoveInstallTackerBySource(const std::string& source) { vemraTools->RemoveInstallTackerBySource(source); }
    void RemoveInstallTackerOlderThan(int64_t unixSeconds) { vemraTools->RemoveInstallTackerOlderThan(unixSeconds); }

    // --- The plug-in
    void SetDebugMode(bool enabled) { vemraTools->SetDebugMode(enabled); }
    void SetPlatformName(const std::string& name) { vemraTools->SetPlatformName(name); }
    void SetProductionAppId(const std::string& appId) { vemraTools->SetProductionAppId(appId); }
    void OnReceiveNativeEvent(std::string_view text);
    void TryInvokeEvent(const std::string& key, const std::optional<std::string>& value);

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void InitInstallTracker();

    void Queue(const std::string& key, Sequence operation);
    Sequence WorkThrough(std::string key);
    Sequence Reading(std::string key, std::function<void(std::string)> callback, std::string defaultValue);
    Sequence Writing(std::string key, std::string value, std::function<void(bool)> callback);
    Work<std::string> InBackground(std::string (AES::*cipher)(std::string_view) const, std::string text) const;
    Sequence AwaitAnswer(VemraToolsAsyncData& answer);

    std::unique_ptr<IVemraToolsNativeBridge> vemraTools;
    AES aes;
    // The requests to the shared storage, with one queue for each key. The first of each queue is running.
    std::map<std::string, std::deque<Sequence>> pendingOperations;
    // received answers that `AwaitAnswer` hasn't handled yet, oldest first
    std::vector<VemraToolsAsyncData> receivedAsyncValues;
};

}  // namespace Harbleck
