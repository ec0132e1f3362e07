// Passes the calls of `VemraTools` to the native plug-in. Despite its name, this class is also used on desktop
// computers.
#pragma once

#include "sdk/core/native/IVemraToolsNativeBridge.h"
#include "sdk/core/native/NativeToolsBridge.h"

namespace Harbleck {

// Most methods forward their arguments unchanged. `Init` must come first: it installs the listener
// through which the plug-in's events reach `VemraTools`, and until it has succeeded, `GetValue`
// returns only defaults.
class VemraToolsAndroid : public IVemraToolsNativeBridge {
public:
    void Init(const std::string& eventObjectName) override;
    void SetDebugMode(bool enabled) override { plugin.SetDebugMode(enabled); }
    void SetProductionAppId(const std::string& appId) override { plugin.SetProductionAppId(appId); }
    void SetPlatformName(const std::string& name) override { plugin.SetPlatformName(name); }

    std::string GetValue(const std::string& key, const std::string& defaultValue) override;
    void SetValue(const std::string& key, const std::string& value) override { plugin.SetValue(key, value); }
    void RemoveValue(const std::string& key) override { plugin.RemoveValue(key); }
    // Returns nothing, because the answer comes back later as an event, which `VemraTools` matches
    // with its waiting request. `value` is the default, as in `VemraToolsDummy::GetValueAsync`.
    void GetValueAsync(const std::string& key, const std::string& value) override { plugin.GetValueAsync(key, value); }
    void SetValueAsync(const std::string& key, const std::string& value) override { plugin.SetValueAsync(key, value); }
    void RemoveValueAsync(const std::string& key) override { plugin.RemoveValueAsync(key); }

    void RequestDeviceId() override { plugin.RequestDeviceId(); }
    void RequestInstallReferer() override { plugin.RequestInstallReferer(); }
    std::string GetDeviceLanguage() override { return plugin.GetDeviceLanguage(); }
    bool ContainsDataInPackage(const std::string& data) override { return plugin.ContainsDataInPackage(data); }
    std::string GetInstalledAppsString() override { return plugin.GetInstalledAppsString(); }
    int GetCurrentlyUsedMemory() override { return plugin.GetCurrentlyUsedMemory(); }
    int GetTotalAvailableMemory() override { return plugin.GetTotalAvailableMemory(); }
    std::string GetSharedPrefsValue(const std::string& key) override { return plugin.GetSharedPrefsValue(key); }

    // Returns the plug-in's text as it is. `VemraTools::GetInstallTrackerByTarget` has to turn it
    // into records.
    std::string GetInstallTrackerByTarget(const std::string& id) override {
        return plugin.GetInstallTrackerByTarget(id);
    }
    // The plug-in takes the record as JSON text, so a change to `ToJson` also changes what it
    // receives.
    void SaveInstallTracker(const InstallTrackerData& data) override { plugin.SaveInstallTrackerData(data.ToJson()); }
    void RemoveInstallTackerByTarget(const std::string& id) override { plugin.RemoveInstallTrackerByTarget(id); }
    void RemoveInstallTackerBySource(const std::string& text) override { plugin.RemoveInstallTrackerBySource(text); }
    // `time` is in Unix seconds, as in `VemraTools::RemoveInstallTackerOlderThan`.
    void RemoveInstallTackerOlderThan(int64_t time) override { plugin.RemoveInstallTrackerOlderThan(time); }

private:
    // Not owned. The reference is bound when this object is created and can't be changed
    // afterwards, so the plug-in must outlive it.
    NativeToolsBridge& plugin = NativeToolsBridge::Current();
    // Makes repeated calls of `Init` harmless after the first success, so the listener isn't
    // installed twice.
    bool initialized = false;
};

}  // namespace Harbleck
