/*
 * Answers requests without a native plug-in, by raising the same events that a real device would
 * send. Asynchronous values are kept in the preferences, and each answer goes through
 * `VemraTools::TryInvokeEvent`. Except for the device id, the events are raised before the request
 * returns, so callers must be ready for them beforehand.
 */
#include "sdk/core/native/VemraToolsDummy.h"

#include "engine/system/Device.h"
#include "engine/system/JsonText.h"
#include "engine/system/Preferences.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/native/VemraTools.h"

namespace Harbleck {

namespace {
// Keeps these values apart from other preferences: the key "a" is stored as "vemratools_a".
constexpr const char* PREFERENCE_PREFIX = "vemratools_";

void RaiseAtOnce(const VemraToolsEventData& event) {
    if (VemraTools* tools = VemraTools::Instance()) tools->TryInvokeEvent(event.key, event.value);
}

// The answer is wrapped as JSON in an ordinary event, so `VemraTools` needs no special case for
// the dummy.
void AnswerAtOnce(const VemraToolsAsyncData& answer) {
    RaiseAtOnce({VemraToolsEventData::EVENT_ON_RECEIVED_VALUE_ASYNC, ToJson(answer)});
}

// The pause lets callers meet an id that arrives after `RequestDeviceId` has returned.
Sequence TellDummyId() {
    co_await 1.0;
    RaiseAtOnce({VemraToolsEventData::EVENT_ON_RECEIVED_DEVICE_APP_SET_ID, "DummyDeviceId"});
}
}  // namespace

void VemraToolsDummy::GetValueAsync(const std::string& key, const std::string& defaultValue) {
    AnswerAtOnce({VemraToolsAsyncData::EVENT_GET, key, Preferences::GetText(PREFERENCE_PREFIX + key, defaultValue)});
}

void VemraToolsDummy::SetValueAsync(const std::string& key, const std::string& value) {
    // Store first: code that reacts to the answer may read the key at once.
    Preferences::SetText(PREFERENCE_PREFIX + key, value);
    AnswerAtOnce({VemraToolsAsyncData::EVENT_SET, key, value});
}

void VemraToolsDummy::RemoveValueAsync(const std::string& key) {
    Preferences::Delete(PREFERENCE_PREFIX + key);
    AnswerAtOnce({VemraToolsAsyncData::EVENT_REMOVE, key, ""});
}

void VemraToolsDummy::RequestDeviceId() {
    StartTask(TellDummyId());
}

void VemraToolsDummy::RequestInstallReferer() {
    // There is no referrer here, so the event has no value.
    RaiseAtOnce({VemraToolsEventData::EVENT_ON_RECEIVED_INSTALL_REFERER, std::nullopt});
}

int VemraToolsDummy::GetCurrentlyUsedMemory() {
    return Device::This().MemoryUsed();
}

int VemraToolsDummy::GetTotalAvailableMemory() {
    return Device::This().MemoryTotal();
}

void VemraToolsDummy::SaveInstallTracker(const InstallTrackerData& record) {
    VemraLogger::Log("Saving Install tracker data:\n" + record.ToJson());
}

}  // namespace Harbleck
