// The SDK's one way to the device: its language, id and memory, the records of who installed what, and a storage that
// all the makers' games share. It stands in the first scene behind the entry object, because it asks the saved data
// whether this is the first run, and stays when scenes change. For the main thread; its events are raised there.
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

    // The first one that was made. None before that.
    static VemraTools* Instance();

    // --- The device. Its language ("de-DE") may be asked before there is an instance.
    static std::string GetDeviceLanguage();
    void RequestDeviceId() { vemraTools->RequestDeviceId(); }
    // Answered within the call once a referrer has been saved.
    void RequestInstallReferer();
    inline static PerRun<Event<const std::string&>> OnReceivedDeviceAppSetId;
    inline static PerRun<Event<const InstallRefererData&>> OnReceivedInstallReferer;
    // In its place, when the answer can't be parsed: nobody need wait any longer.
    inline static PerRun<Event<>> OnDroppedInstallReferer;
    inline static PerRun<Event<const std::string&>> OnReceivedANR;

    // In megabytes.
    int GetCurrentlyUsedMemory() { return vemraTools->GetCurrentlyUsedMemory(); }
    int GetTotalAvailableMemory() { return vemraTools->GetTotalAvailableMemory(); }
    bool ContainsDataInPackage(const std::string& data) { return vemraTools->ContainsDataInPackage(data); }
    std::string GetInstalledAppsString() { return vemraTools->GetInstalledAppsString(); }
    std::string GetSharedPrefValue(const std::string& key) { return vemraTools->GetSharedPrefsValue(key); }

    // --- The shared storage. Without the settings of `AES` nothing is stored, and every value is its default.
    std::string GetValue(const std::string& key, const std::string& defaultValue);
    void SetValue(const std::string& key, const std::string& value);
    void RemoveValue(const std::string& key);
    // These hold up no frame. Requests for one key are done one after the other.
    void GetValueAsync(const std::string& key, std::function<void(std::string)> callback, std::string defaultValue);
    void SetValueAsync(const std::string& key, std::string value, std::function<void(bool stored)> callback = {});
    // The storage has no place that games may go to by themselves.
    std::optional<std::string> GetSharedStoragePath() const { return std::nullopt; }
    std::string EncryptAES256(const std::string& data) { return vemraTools->EncryptAES256(data); }
    std::string DecryptAES256(const std::string& data) { return vemraTools->DecryptAES256(data); }

    // --- Install records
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
    std::map<std::string, std::deque<Sequence>> pendingOperations;  // by plain key; the first of each is running
    std::vector<VemraToolsAsyncData> receivedAsyncValues;           // that nobody has claimed yet, the oldest first
};

}  // namespace Harbleck
