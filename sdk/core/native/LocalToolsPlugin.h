// Simulates a phone's system functions on a computer. Data that a phone keeps for several games is stored in the folder
// "device", so it survives a reset of the game. The option `install-referrer` sets what an app store would report.
#pragma once

#include "sdk/core/native/NativeEvents.h"
#include "sdk/core/native/NativeToolsBridge.h"

namespace Harbleck {

class LocalToolsPlugin : public NativeToolsBridge {
public:
    void SetEventDispatcherListener(Listener newListener) override { listener = std::move(newListener); }
    void Init() override {}
    void SetDebugMode(bool enabled) override { logsEvents = enabled; }
    void SetProductionAppId(const std::string& id) override { appId = id; }
    void SetPlatformName(const std::string& name) override { platform = name; }

    std::string GetValue(const std::string& key, const std::string& defaultValue) override;
    void SetValue(const std::string& key, const std::string& value) override;
    void RemoveValue(const std::string& key) override;
    void GetValueAsync(const std::string& key, const std::string& defaultValue) override;
    void SetValueAsync(const std::string& key, const std::string& value) override;
    void RemoveValueAsync(const std::string& key) override;

    void RequestDeviceId() override;
    void RequestInstallReferer() override;
    std::string GetDeviceLanguage() override;
    bool ContainsDataInPackage(const std::string& data) override;
    std::string GetInstalledAppsString() override;
    int GetCurrentlyUsedMemory() override;
    int GetTotalAvailableMemory() override;
    std::string GetSharedPrefsValue(const std::string& key) override;

    std::string GetInstallTrackerByTarget(const std::string& target) override;
    void SaveInstallTrackerData(const std::string& record) override;
    void RemoveInstallTrackerByTarget(const std::string& target) override;
    void RemoveInstallTrackerBySource(const std::string& source) override;
    void RemoveInstallTrackerOlderThan(int64_t unixSeconds) override;

private:
    // Sends an event with the text that `payload` returns. `payload` is called on the background thread.
    void Answer(const char* event, std::function<std::string()> payload);
    void AnswerRequest(const char* operation, const std::string& key, std::function<std::string()> value);

    Listener listener;
    bool logsEvents = false;
    std::string appId, platform;
};

}  // namespace Harbleck
