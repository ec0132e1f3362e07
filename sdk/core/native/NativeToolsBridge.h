// Interface to the plug-in that gives the SDK access to the device. A phone has its own plug-in; computers use
// `LocalToolsPlugin`. Call its functions on the main thread. Its events are raised on another thread.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace Harbleck {

class NativeToolsBridge {
public:
    // Receives a `VemraToolsEventData` as JSON. May be called on any thread.
    using Listener = std::function<void(std::string event)>;

    static NativeToolsBridge& Current();
    // Must be called before the first scene. The plug-in is used until the game ends.
    static void Use(std::unique_ptr<NativeToolsBridge> plugin);
    virtual ~NativeToolsBridge() = default;

    // --- Initialisation. `Init` throws if the device isn't ready.
    virtual void SetEventObjectName(const std::string&) {}
    virtual void SetEventDispatcherListener(Listener listener) = 0;
    virtual void Init() = 0;
    virtual void SetDebugMode(bool enabled) = 0;
    virtual void SetProductionAppId(const std::string& appId) = 0;
    virtual void SetPlatformName(const std::string& name) = 0;

    // --- Shared storage. The answer to each asynchronous request is exactly one event.
    virtual std::string GetValue(const std::string& key, const std::string& defaultValue) = 0;
    virtual void SetValue(const std::string& key, const std::string& value) = 0;
    virtual void RemoveValue(const std::string& key) = 0;
    virtual void GetValueAsync(const std::string& key, const std::string& defaultValue) = 0;
    virtual void SetValueAsync(const std::string& key, const std::string& value) = 0;
    virtual void RemoveValueAsync(const std::string& key) = 0;

    // --- Device and package. The answer to a request is an event. Memory sizes are in megabytes.
    virtual void RequestDeviceId() = 0;
    virtual void RequestInstallReferer() = 0;
    virtual std::string GetDeviceLanguage() = 0;
    virtual bool ContainsDataInPackage(const std::string& data) = 0;
    virtual std::string GetInstalledAppsString() = 0;
    virtual int GetCurrentlyUsedMemory() = 0;
    virtual int GetTotalAvailableMemory() = 0;
    virtual std::string GetSharedPrefsValue(const std::string& key) = 0;

    // --- Install records as JSON. `Get…` returns a list or an empty text, `Save…` expects one record.
    virtual std::string GetInstallTrackerByTarget(const std::string& target) = 0;
    virtual void SaveInstallTrackerData(const std::string& record) = 0;
    virtual void RemoveInstallTrackerByTarget(const std::string& target) = 0;
    virtual void RemoveInstallTrackerBySource(const std::string& source) = 0;
    virtual void RemoveInstallTrackerOlderThan(int64_t unixSeconds) = 0;
};

}  // namespace Harbleck
