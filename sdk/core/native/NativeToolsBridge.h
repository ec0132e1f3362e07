// The makers' tools plug-in: what a device offers to all their games. A telephone brings its own; every other machine
// gets `LocalToolsPlugin`. It is called on the main thread and answers events on a thread of its own.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace Harbleck {

class NativeToolsBridge {
public:
    // Takes a `VemraToolsEventData` as JSON, on any thread.
    using Listener = std::function<void(std::string event)>;

    static NativeToolsBridge& Current();
    // Before the first scene, for the rest of the run.
    static void Use(std::unique_ptr<NativeToolsBridge> plugin);
    virtual ~NativeToolsBridge() = default;

    // --- Setting up. `Init` throws where the device isn't ready for it.
    virtual void SetEventObjectName(const std::string&) {}
    virtual void SetEventDispatcherListener(Listener listener) = 0;
    virtual void Init() = 0;
    virtual void SetDebugMode(bool enabled) = 0;
    virtual void SetProductionAppId(const std::string& appId) = 0;
    virtual void SetPlatformName(const std::string& name) = 0;

    // --- The shared storage. Each asynchronous request is answered by exactly one event.
    virtual std::string GetValue(const std::string& key, const std::string& defaultValue) = 0;
    virtual void SetValue(const std::string& key, const std::string& value) = 0;
    virtual void RemoveValue(const std::string& key) = 0;
    virtual void GetValueAsync(const std::string& key, const std::string& defaultValue) = 0;
    virtual void SetValueAsync(const std::string& key, const std::string& value) = 0;
    virtual void RemoveValueAsync(const std::string& key) = 0;

    // --- The device and this package. Requests are answered by an event; memory is counted in megabytes.
    virtual void RequestDeviceId() = 0;
    virtual void RequestInstallReferer() = 0;
    virtual std::string GetDeviceLanguage() = 0;
    virtual bool ContainsDataInPackage(const std::string& data) = 0;
    virtual std::string GetInstalledAppsString() = 0;
    virtual int GetCurrentlyUsedMemory() = 0;
    virtual int GetTotalAvailableMemory() = 0;
    virtual std::string GetSharedPrefsValue(const std::string& key) = 0;

    // --- Install records, as JSON: a list of them or an empty text comes out, one goes in.
    virtual std::string GetInstallTrackerByTarget(const std::string& target) = 0;
    virtual void SaveInstallTrackerData(const std::string& record) = 0;
    virtual void RemoveInstallTrackerByTarget(const std::string& target) = 0;
    virtual void RemoveInstallTrackerBySource(const std::string& source) = 0;
    virtual void RemoveInstallTrackerOlderThan(int64_t unixSeconds) = 0;
};

}  // namespace Harbleck
