/*
 * Keeps shared values, install records and the device's id in JSON files, and answers requests
 * with events. All work on these files goes through one background line, so it runs in the order
 * of the calls. Removals and plain writes return at once, while plain reads block the caller until
 * all earlier work is done. Asynchronous requests pass through `Answer`, which does the work on
 * that line and then calls the listener there. A file that can't be read counts as empty.
 */
#include "sdk/core/native/LocalToolsPlugin.h"

#include "engine/scene/Assets.h"
#include "engine/system/Background.h"
#include "engine/system/Crypto.h"
#include "engine/system/Device.h"
#include "engine/system/Files.h"
#include "engine/system/JsonText.h"
#include "engine/system/Log.h"
#include "engine/system/Preferences.h"
#include "engine/system/Setting.h"
#include "sdk/core/native/InstallRecords.h"

namespace Harbleck {

namespace {
Setting<std::string> installReferrer{"install-referrer", "utm_source=direct&utm_medium=organic"};

// `Background::Run` does all work with this key in the order of the calls, so a read finds what was written before it.
constexpr const char* TOOLS_LINE = "native tools";

struct PackageManifest : DataFile<PackageManifest> {
    std::vector<std::string> declares;
    RECORD(declares)
};

// A JSON file that several games share. It is read again for each request, since another game may have changed it.
template <class T>
struct DeviceFile {
    const char* name;

    // Returns an empty value if the file can't be read.
    T Read() const {
        // Handles only file errors, because `Load` deals with damaged JSON itself.
        try {
            return Load();
        } catch (const FileError& error) {
            Log::Error(error.what());
            return {};
        }
    }

    // Returns false if the file can't be written; it then stays unchanged.
    bool Change(const std::function<void(T&)>& change) const {
        // Compares the JSON before and after the change, so a change without effect, such as
        // erasing an unknown key, doesn't touch the disk.
        try {
            T content = Load();
            const std::string before = ToJson(content);
            change(content);
            if (const std::string after = ToJson(content); after != before) Files::Write(Where(), after);
            return true;
        } catch (const FileError& error) {
            Log::Error(error.what());
            return false;
        }
    }

    Path Where() const { return Files::Home() / "device" / name; }

    T Load() const {
        const auto text = Files::Read(Where());
        try {
            // Without a file there is nothing to parse, and the content starts out empty.
            return text ? FromJson<T>(*text, name) : T();
        } catch (const JsonError& error) {
            Log::Warning(std::string(name) + " is damaged and was renamed to \"" + name +
                         ".damaged\": " + error.what());
            // The copy is written before the original is deleted. If writing fails, the exception
            // leaves the original in place, and `Change` returns false instead of replacing the
            // file with new content.
            Files::Write(Where().string() + ".damaged", *text);
            Files::Delete(Where());
            return {};
        }
    }
};

using SharedValues = std::map<std::string, std::string>;
using Installs = std::vector<InstallTrackerData>;
constexpr DeviceFile<SharedValues> STORAGE{"shared_storage.json"};
constexpr DeviceFile<Installs> INSTALLS{"install_records.json"};
constexpr DeviceFile<std::string> DEVICE_ID{"id.json"};

std::string ReadShared(const std::string& key, const std::string& defaultValue) {
    const SharedValues values = STORAGE.Read();
    // The default is returned only if the key is absent. A stored empty text is returned as it is.
    return values.contains(key) ? values.at(key) : defaultValue;
}

bool WriteShared(const std::string& key, const std::string& value) {
    return STORAGE.Change([&](SharedValues& values) { values[key] = value; });
}

void EraseShared(const std::string& key) {
    STORAGE.Change([&](SharedValues& values) { values.erase(key); });
}

// The condition runs later on the background thread, so it must own what it compares with. The
// callers therefore capture copies.
void EraseInstalls(std::function<bool(const InstallTrackerData&)> goes) {
    Background::Run(TOOLS_LINE, [goes] { INSTALLS.Change([&](Installs& all) { std::erase_if(all, goes); }); });
}
}  // namespace

std::string LocalToolsPlugin::GetValue(const std::string& key, const std::string& defaultValue) {
    // Captures copies and waits for the result, so a value set just before by `SetValue` is
    // already found.
    return Background::Run(TOOLS_LINE, [=] { return ReadShared(key, defaultValue); }).Wait();
}

void LocalToolsPlugin::SetValue(const std::string& key, const std::string& value) {
    Background::Run(TOOLS_LINE, [=] { WriteShared(key, value); });
}

void LocalToolsPlugin::RemoveValue(const std::string& key) {
    Background::Run(TOOLS_LINE, [=] { EraseShared(key); });
}

void LocalToolsPlugin::GetValueAsync(const std::string& key, const std::string& defaultValue) {
    AnswerRequest(VemraToolsAsyncData::EVENT_GET, key, [=] { return ReadShared(key, defaultValue); });
}

void LocalToolsPlugin::SetValueAsync(const std::string& key, const std::string& value) {
    // The answer repeats the value if it was stored. `VemraTools::Writing` compares it with
    // `NOT_STORED` to tell success from failure.
    AnswerRequest(VemraToolsAsyncData::EVENT_SET, key,
                  [=] { return WriteShared(key, value) ? value : VemraToolsAsyncData::NOT_STORED; });
}

void LocalToolsPlugin::RemoveValueAsync(const std::string& key) {
    // The answer has an empty value, whether or not the key existed.
    AnswerRequest(VemraToolsAsyncData::EVENT_REMOVE, key, [=] {
        EraseShared(key);
        return "";
    });
}

void LocalToolsPlugin::RequestDeviceId() {
    // A random id reveals nothing about the machine or its owner.
    Answer(VemraToolsEventData::EVENT_ON_RECEIVED_DEVICE_APP_SET_ID, [] {
        // Creates the id only if the file has none, so later requests and other games get the same
        // one.
        DEVICE_ID.Change([](std::string& id) {
            if (id.empty()) id = Crypto::NewGuid();
        });
        // Reads the file again instead of using the new id directly. If the id couldn't be stored,
        // the answer is empty rather than an id that would differ next time.
        return DEVICE_ID.Read();
    });
}

void LocalToolsPlugin::RequestInstallReferer() {
    // Reads the option on the calling thread and hands only the copy to the background.
    const std::string referrer = installReferrer;
    Answer(VemraToolsEventData::EVENT_ON_RECEIVED_INSTALL_REFERER, [referrer] { return referrer; });
}

std::string LocalToolsPlugin::GetDeviceLanguage() {
    return Device::This().Language();
}

bool LocalToolsPlugin::ContainsDataInPackage(const std::string& data) {
    const auto manifest = Assets::Load<PackageManifest>("PackageManifest");
    // A missing manifest counts as one that declares nothing.
    return manifest && std::ranges::count(manifest->declares, data) > 0;
}

// Returns only this game's id, since other installed games can't be found on a computer.
std::string LocalToolsPlugin::GetInstalledAppsString() {
    return Device::This().applicationId;
}

int LocalToolsPlugin::GetCurrentlyUsedMemory() {
    return Device::This().MemoryUsed();
}

int LocalToolsPlugin::GetTotalAvailableMemory() {
    return Device::This().MemoryTotal();
}

std::string LocalToolsPlugin::GetSharedPrefsValue(const std::string& key) {
    return Preferences::GetText(key);
}

std::string LocalToolsPlugin::GetInstallTrackerByTarget(const std::string& target) {
    Installs found = Background::Run(TOOLS_LINE, [] { return INSTALLS.Read(); }).Wait();
    // Filters the caller's own copy of the list, so the file keeps the records of other targets.
    std::erase_if(found, [&](const InstallTrackerData& each) { return each.target != target; });
    // No match gives an empty text instead of "[]", as the interface promises.
    return found.empty() ? "" : ToJson(found);
}

void LocalToolsPlugin::SaveInstallTrackerData(const std::string& record) {
    // Parses on the calling thread, so the caller gets the exception if the record isn't valid
    // JSON.
    const auto install = FromJson<InstallTrackerData>(record);
    Background::Run(TOOLS_LINE, [install] { INSTALLS.Change([&](Installs& all) { all.push_back(install); }); });
}

void LocalToolsPlugin::RemoveInstallTrackerByTarget(const std::string& target) {
    EraseInstalls([target](const InstallTrackerData& each) { return each.target == target; });
}

void LocalToolsPlugin::RemoveInstallTrackerBySource(const std::string& source) {
    // The whole source must match, including the version and test numbers, not just the bundle id.
    EraseInstalls([source](const InstallTrackerData& each) { return each.source == source; });
}

void LocalToolsPlugin::RemoveInstallTrackerOlderThan(int64_t unixSeconds) {
    // With a limit of 1000, a record from 999 is removed and one from 1000 stays.
    EraseInstalls([unixSeconds](const InstallTrackerData& each) { return each.timestamp < unixSeconds; });
}

void LocalToolsPlugin::Answer(const char* event, std::function<std::string()> payload) {
    if (logsEvents) Log::Info("Answering app " + appId + " on " + platform + " with " + event, "NativeTools");
    // Works with a copy of the listener, so replacing the listener later doesn't affect events
    // already under way. `event` is kept as a pointer, so it must be a constant that outlives the
    // call.
    Background::Run(TOOLS_LINE, [listener = listener, event, payload] {
        // `payload` is called even without a listener, because for "set" and "remove" requests it
        // does the actual work.
        const VemraToolsEventData data{event, payload()};
        if (listener) listener(ToJson(data));
    });
}

void LocalToolsPlugin::AnswerRequest(const char* operation, const std::string& key,
                                     std::function<std::string()> value) {
    Answer(VemraToolsEventData::EVENT_ON_RECEIVED_VALUE_ASYNC, [=] {
        // The answer is JSON inside JSON: this text becomes the event's value, and
        // `VemraTools::TryInvokeEvent` parses it a second time.
        return ToJson(VemraToolsAsyncData{operation, key, value()});
    });
}

}  // namespace Harbleck
