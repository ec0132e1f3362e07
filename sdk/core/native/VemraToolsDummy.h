// A fake device for programs that contain the SDK but aren't games. It returns fixed values or reads them from the
// preferences.
#pragma once

#include "sdk/core/native/IVemraToolsNativeBridge.h"

namespace Harbleck {

// Lets `VemraTools` run unchanged without a device. Most methods do nothing or return an empty
// result. Those that answer through an event still raise it, because their callers would otherwise
// wait for it.
class VemraToolsDummy : public IVemraToolsNativeBridge {
public:
    void Init(const std::string&) override {}
    void SetDebugMode(bool) override {}
    void SetProductionAppId(const std::string&) override {}
    void SetPlatformName(const std::string&) override {}

    // The synchronous functions store nothing. Only the asynchronous ones below keep values, so a
    // text passed to `SetValue` isn't found by `GetValueAsync`.
    std::string GetValue(const std::string&, const std::string&) override { return {}; }
    void SetValue(const std::string&, const std::string&) override {}
    void RemoveValue(const std::string&) override {}
    // The answer is raised during the call, not in a later frame.
    void GetValueAsync(const std::string& key, const std::string& defaultValue) override;
    void SetValueAsync(const std::string& key, const std::string& value) override;
    void RemoveValueAsync(const std::string& key) override;

    void RequestDeviceId() override;
    void RequestInstallReferer() override;
    std::string GetDeviceLanguage() override { return {}; }
    bool ContainsDataInPackage(const std::string&) override { return false; }
    // Two made-up entries, separated by a semicolon, so that code which splits the list has
    // something to work on.
    std::string GetInstalledAppsString() override { return "sample.first;sample.second"; }
    int GetCurrentlyUsedMemory() override;
    int GetTotalAvailableMemory() override;
    std::string GetSharedPrefsValue(const std::string&) override { return {}; }

    // Always empty, since `SaveInstallTracker` only logs the record.
    std::string GetInstallTrackerByTarget(const std::string&) override { return {}; }
    void SaveInstallTracker(const InstallTrackerData& record) override;
    void RemoveInstallTackerByTarget(const std::string&) override {}
    void RemoveInstallTackerBySource(const std::string&) override {}
    void RemoveInstallTackerOlderThan(int64_t) override {}
};

}  // namespace Harbleck
