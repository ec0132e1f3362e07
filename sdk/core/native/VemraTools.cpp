/*
 * Connects the game to the device's plug-in: it passes requests on, turns the plug-in's JSON
 * events into typed ones, and encrypts what goes into the shared storage. Asynchronous storage
 * requests wait in one queue per key, so a read that follows a write of the same key sees its
 * result. Each one encrypts its texts in the background, sends the request and polls
 * `receivedAsyncValues`, which `TryInvokeEvent` fills. `OnCreate` must run first, since it creates
 * the bridge that the other methods use.
 */
#include "sdk/core/native/VemraTools.h"

#include "engine/system/Device.h"
#include "engine/system/JsonText.h"
#include "sdk/core/SDKDebug.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/analytics/VemraPulse.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/native/VemraToolsAndroid.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck {

namespace {
// After this time, an advert in another game no longer counts as the reason why this game was installed.
constexpr double INSTALL_RECORD_SECONDS = 72 * 60 * 60;

PerRun<Ref<VemraTools>> sceneTools;

InstallRefererData ReadReferer(std::string_view text) {
    try {
        return InstallRefererData::ParseAndSave(text);
    } catch (const std::invalid_argument&) {
        // Tells listeners that no referrer will come, then throws again so that `TryInvokeEvent`
        // logs the reason.
        VemraTools::OnDroppedInstallReferer();
        throw;
    }
}

// Logs exceptions of the callback, since they would stop the queue of storage requests.
template <class T>
void CallBack(const std::function<void(T)>& callback, T result) {
    try {
        // The callback may be empty if the caller doesn't need the result.
        if (callback) callback(std::move(result));
    } catch (...) {
        LogHandlerException("a callback of the shared storage");
    }
}
}  // namespace

std::string PlatformUtils::GetCurrentPlatformName() {
    return Device::This().platform;
}

// Null until the first `OnCreate`, so callers such as `DeviceIdWrapper::Request` check the result.
VemraTools* VemraTools::Instance() {
    return *sceneTools;
}

void VemraTools::OnCreate() {
    // The first instance stays. A second one on the same object removes only itself, because
    // destroying the object would take the first one with it. On another object, it removes that
    // whole object.
    if (Instance()) return Instance()->Object() == Object() ? Destroy() : Object()->DestroyNow();
    *sceneTools = this;
    Object()->Survive();

    vemraTools = std::make_unique<VemraToolsAndroid>();
    vemraTools->Init(Object()->Name());
    SetPlatformName(PlatformUtils::GetCurrentPlatformName());
    SetProductionAppId(AppConfig::ProductionAppId());
    // Needs the bridge created above. Later runs skip it, since the records only explain the
    // installation.
    if (SavedData::FirstRun()) InitInstallTracker();
}

void VemraTools::OnStart() {
    using Utils::Debug::SDKDebug;
    SDKDebug::InitDebugService(SDKDebug::VemraTools);
    if (SDKDebug::IsServiceInTestMode(SDKDebug::VemraTools)) SetDebugMode(true);
}

void VemraTools::InitInstallTracker() {
    const std::string game = SystemUtils::GetBundleID();
    // Old records go first, so that they can't be reported below. If the time is 1,000,000, the
    // limit is 1,000,000 - 259,200 = 740,800.
    RemoveInstallTackerOlderThan(int64_t((Clock::UtcNow() - INSTALL_RECORD_SECONDS).ToUnix()));
    // Reports one record at most, even if several games advertised this one. The rest are removed
    // unreported.
    if (const auto records = GetInstallTrackerByTarget(game); !records.empty())
        VemraPulseListener::TrackInstall(records.front());
    RemoveInstallTackerByTarget(game);
}

std::vector<InstallTrackerData> VemraTools::GetInstallTrackerByTarget(const std::string& target) {
    const std::string list = vemraTools->GetInstallTrackerByTarget(target);
    if (list.empty()) return {};
    return FromJson<std::vector<InstallTrackerData>>(list, "install records");
}

// --- The device

std::string VemraTools::GetDeviceLanguage() {
    return NativeToolsBridge::Current().GetDeviceLanguage();
}

void VemraTools::RequestInstallReferer() {
    // A saved referrer is reported at once, before this call returns, and the device isn't asked.
    if (const auto saved = InstallRefererData::TryGetFromSavedData()) return OnReceivedInstallReferer(*saved);
    vemraTools->RequestInstallReferer();
}

// --- Events of the plug-in

void VemraTools::OnReceiveNativeEvent(std::string_view text) {
    if (text.empty()) return;
    try {
        // Only errors in the outer JSON are caught here. `TryInvokeEvent` handles those in the
        // payload and those thrown by handlers.
        const auto event = FromJson<VemraToolsEventData>(text);
        if (!event.key.empty()) TryInvokeEvent(event.key, event.value);
    } catch (const JsonError& error) {
        VemraLogger::LogError(std::string("A native event isn't valid JSON: ") + error.what());
    }
}

void VemraTools::TryInvokeEvent(const std::string& key, const std::optional<std::string>& value) {
    using Native = VemraToolsEventData;
    const std::string payload = value.value_or("");
    try {
        if (key == Native::EVENT_ON_RECEIVED_DEVICE_APP_SET_ID) {
            OnReceivedDeviceAppSetId(payload);
        } else if (key == Native::EVENT_ON_RECEIVED_INSTALL_REFERER) {
            // An event without a value reports an empty referrer but saves nothing, so a later
            // request asks the device again.
            OnReceivedInstallReferer(value ? ReadReferer(payload) : InstallRefererData());
        } else if (key == Native::EVENT_ON_RECEIVED_VALUE_ASYNC) {
            // Only stores the answer. The waiting operation picks it up in `AwaitAnswer`.
            receivedAsyncValues.push_back(FromJson<VemraToolsAsyncData>(payload));
        } else if (key == Native::EVENT_ON_RECEIVED_ANR) {
            OnReceivedANR(payload);
        } else {
            VemraLogger::LogWarning("Event not registered. Received Key = " + key + ", Values = " + payload + ".");
        }
    } catch (const std::out_of_range&) {
        VemraLogger::LogError("Failed invoking '" + key + "' event. Too few event arguments provided.");
    } catch (const std::exception& error) {
        VemraLogger::LogError("Failed invoking '" + key + "' event. " + error.what());
    }
}

// --- The shared storage

std::string VemraTools::GetValue(const std::string& key, const std::string& defaultValue) {
    try {
        // The lookup relies on `Encrypt` giving the same text for the same key each time. The
        // default goes to the bridge unencrypted, and if what comes back can't be decrypted, the
        // caller gets the default.
        return aes.Decrypt(vemraTools->GetValue(aes.Encrypt(key), defaultValue));
    } catch (const std::exception&) {
        return defaultValue;
    }
}

void VemraTools::SetValue(const std::string& key, const std::string& value) {
    try {
        vemraTools->SetValue(aes.Encrypt(key), aes.Encrypt(value));
    } catch (const std::exception& error) {
        VemraLogger::LogWarning(std::string("Could not write to the shared storage: ") + error.what());
    }
}

void VemraTools::RemoveValue(const std::string& key) {
    try {
        vemraTools->RemoveValue(aes.Encrypt(key));
    } catch (const std::exception& error) {
        VemraLogger::LogWarning(std::string("Could not remove a value from the shared storage: ") + error.what());
    }
}

void VemraTools::GetValueAsync(const std::string& key, std::function<void(std::string)> callback,
                               std::string defaultValue) {
    // If the object isn't shown, nothing is queued, and the callback gets the default before this
    // call returns.
    if (!Object()->IsShown()) return CallBack(callback, defaultValue);
    Queue(key, Reading(key, std::move(callback), std::move(defaultValue)));
}

void VemraTools::SetValueAsync(const std::string& key, std::string value, std::function<void(bool)> callback) {
    if (!Object()->IsShown()) return CallBack(callback, false);
    Queue(key, Writing(key, std::move(value), std::move(callback)));
}

void VemraTools::Queue(const std::string& key, Sequence operation) {
    std::deque<Sequence>& waiting = pendingOperations[key];
    waiting.push_back(std::move(operation));
    // A running operation stays in the queue until it ends, so a size of 1 means that nobody is
    // working on this key yet. A second request makes the size 2 and is left to the sequence
    // already running.
    if (waiting.size() == 1) Start(WorkThrough(key));
}

// Takes the key by value, because the caller's text may be gone when the sequence resumes.
Sequence VemraTools::WorkThrough(std::string key) {
    for (auto& waiting = pendingOperations[key]; !waiting.empty(); waiting.pop_front())
        co_await std::move(waiting.front());
    // Removes the empty queue, so the map holds only keys with work to do. The next request starts
    // afresh.
    pendingOperations.erase(key);
}

Sequence VemraTools::Reading(std::string key, std::function<void(std::string)> callback, std::string defaultValue) {
    const auto secretKey = InBackground(&AES::Encrypt, key);
    co_await secretKey;
    if (secretKey.HasFailed()) co_return CallBack(callback, defaultValue);

    // Serves as pattern and result: the operation and the encrypted key identify the answer, and
    // `AwaitAnswer` fills in the value.
    VemraToolsAsyncData answer{VemraToolsAsyncData::EVENT_GET, secretKey.Result(), ""};
    vemraTools->GetValueAsync(answer.key, defaultValue);
    co_await AwaitAnswer(answer);

    const auto value = InBackground(&AES::Decrypt, answer.value);
    co_await value;
    co_await NextFrame();
    // A value that can't be decrypted gives the default, as in `GetValue`.
    CallBack(callback, value.HasFailed() ? defaultValue : value.Result());
}

Sequence VemraTools::Writing(std::string key, std::string value, std::function<void(bool)> callback) {
    // Both jobs are handed over before the first wait, so the second doesn't depend on this
    // sequence resuming.
    const auto secretKey = InBackground(&AES::Encrypt, key), secretValue = InBackground(&AES::Encrypt, value);
    co_await secretKey;
    co_await secretValue;
    // Nothing is sent unless both texts were encrypted, so a failure here leaves the old value in
    // place.
    if (secretKey.HasFailed() || secretValue.HasFailed()) co_return CallBack(callback, false);

    VemraToolsAsyncData answer{VemraToolsAsyncData::EVENT_SET, secretKey.Result(), ""};
    vemraTools->SetValueAsync(answer.key, secretValue.Result());
    co_await AwaitAnswer(answer);

    co_await NextFrame();
    CallBack(callback, answer.value != VemraToolsAsyncData::NOT_STORED);
}

// Encrypts or decrypts the text in the background, because each call first derives the cipher's key, which takes a
// large part of a frame on a phone.
Work<std::string> VemraTools::InBackground(std::string (AES::*cipher)(std::string_view) const, std::string text) const {
    // Captures copies of the cipher and the text, so the work doesn't depend on this component
    // still existing.
    return Background::Run("storage cipher", [aes = aes, cipher, text] { return (aes.*cipher)(text); });
}

// Waits for the oldest answer with the same operation and key as `answer`, and copies it to `answer`.
Sequence VemraTools::AwaitAnswer(VemraToolsAsyncData& answer) {
    // Has no time limit: the plug-in must send one event for each request, or the key's later
    // operations keep waiting.
    for (bool taken = false; !taken;) {
        const auto found = std::ranges::find_if(receivedAsyncValues, [&](const VemraToolsAsyncData& each) {
            return each.operation == answer.operation && each.key == answer.key;
        });
        taken = found != receivedAsyncValues.end();
        if (taken) {
            answer = *found;
            // Removes the answer, so that a later request with the same operation and key can't
            // take it again.
            receivedAsyncValues.erase(found);
        }
        // Also waits after the answer was taken, so the caller continues in a later frame.
        co_await NextFrame();
    }
}

}  // namespace Harbleck
