// Interface between `VemraTools` and the device's system. Keys and values to be stored are already encrypted when they
// are passed to these functions.
#pragma once

#include <string>

#include "sdk/core/native/InstallRecords.h"

namespace Harbleck {

class IVemraToolsNativeBridge {
public:
    virtual ~IVemraToolsNativeBridge() = default;

    virtual void Init(const std::string& eventObjectName) = 0;
    virtual void SetDebugMode(bool enabled) = 0;
    virtual void SetProductionAppId(const std::string& appId) = 0;
    virtual void SetPlatformName(const std::string& name) = 0;

    virtual std::string GetValue(const std::string& key, const std::string& defaultValue) = 0;
    virtual void SetValue(const std::string& key, const std::string& value) = 0;
    virtual void RemoveValue(const std::string& key) = 0;
    virtual void GetValueAsync(const std::string& key, const std::string& defaultValue) = 0;
    virtual void SetValueAsync(const std::string& key, const std::string& value) = 0;
    virtual void RemoveValueAsync(const std::string& key) = 0;
    // Empty on a platform without encryption of its own.
    virtual std::string EncryptAES256(const std::string&) { return {}; }
    virtual std::string DecryptAES256(const std::string&) { return {}; }

    virtual void RequestDeviceId() = 0;
    virtual void RequestInstallReferer() = 0;
    virtual std::string GetDeviceLanguage() = 0;
    virtual bool ContainsDataInPackage(const std::string& data) = 0;
    virtual std::string GetInstalledAppsString() = 0;
    virtual int GetCurrentlyUsedMemory() = 0;
    virtual int GetTotalAvailableMemory() = 0;
    virtual std::string GetSharedPrefsValue(const std::string& key) = 0;

    virtual std::string GetInstallTrackerByTarget(const std::string& target) = 0;
    virtual void SaveInstallTracker(const InstallTrackerData& record) = 0;
    // These names keep the misspelling "Tacker", because games already use them.
    virtual void RemoveInstallTackerByTarget(const std::string& target) = 0;
    virtual void RemoveInstallTackerBySource(const std::string& source) = 0;
    virtual void RemoveInstallTackerOlderThan(int64_t unixSeconds) = 0;
};

}  // namespace Harbleck
