/*
 * Builds and reads the records of how the game was installed, and fetches the device's id. The
 * source of an advert is packed into one text, which the constructor joins and `SourcePart`
 * splits, so both must agree on the order of the parts. A store's referrer is parsed, saved, and
 * later read back from the saved data. The id arrives through an event of `VemraTools` and is then
 * cached.
 */
#include "sdk/core/native/InstallRecords.h"

#include <map>

#include "engine/system/Device.h"
#include "engine/system/Http.h"
#include "engine/system/JsonText.h"
#include "engine/system/Text.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/config/ABTesting.h"
#include "sdk/core/native/VemraTools.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck {

namespace {
constexpr const char *NAME_KEY = "utm_campaign", *MEDIUM_KEY = "utm_medium", *SOURCE_KEY = "utm_source";
constexpr std::string_view SAVED_DATA_KEY = "install_referrer_json";

struct DeviceId {
    std::string cached;
    // Handle of the subscription to the event of `VemraTools`, or 0 while no request is running.
    int listening = 0;
};
PerRun<DeviceId> deviceId;
}  // namespace

InstallTrackerData::InstallTrackerData(std::string keyword, std::string target, std::string referrer, int iconId)
    : source(SystemUtils::GetBundleID()),
      referrer(std::move(referrer)),
      keyword(std::move(keyword)),
      target(std::move(target)),
      timestamp(int64_t(Clock::UtcNow().ToUnix())) {
    // With version code 10203, test 4, variant 1 and icon 7, the source ends in ";10203;4;1;7",
    // and `SourcePart(3)` returns "1".
    const int version = SystemUtils::ConvertVersionStringToCode(Device::This().version);
    for (const int number : {version, ABTesting::TestId(), ABTesting::VariantId(), iconId})
        source += DELIMITER + std::to_string(number);
}

std::string InstallTrackerData::ToJson() const {
    // The `::` selects the free function, since this member's own name hides it.
    return ::ToJson(*this);
}

std::string InstallTrackerData::SourcePart(size_t index) const {
    const auto parts = Text::Split(source, DELIMITER);
    return index < parts.size() ? std::string(parts[index]) : "";
}

std::optional<int> InstallTrackerData::SourceNumber(size_t index) const {
    return Culture::Invariant().ReadInt(SourcePart(index));
}

InstallRefererData InstallRefererData::ParseAndSave(std::string_view referrer) {
    std::map<std::string, std::string> values;
    // Unescaping comes before splitting, so "utm_source%3Dstore%26utm_medium%3Dads" yields two
    // pairs as well.
    const std::string plain = Http::Unescape(referrer);
    for (const std::string_view pair : Text::Split(plain, '&')) {
        const auto sides = Text::Split(pair, '=');
        if (sides.size() < 2) throw std::invalid_argument("The install referrer has a part without \"=\"");
        if (!values.emplace(sides[0], sides[1]).second)
            throw std::invalid_argument("The install referrer contains \"" + std::string(sides[0]) + "\" twice");
    }
    // A key that is missing from the referrer becomes an empty text here. Keys other than these
    // three are dropped.
    const InstallRefererData data{values[NAME_KEY], values[MEDIUM_KEY], values[SOURCE_KEY]};
    SavedData::SetJSON(SAVED_DATA_KEY, ToJson(data));
    return data;
}

std::optional<InstallRefererData> InstallRefererData::TryGetFromSavedData() {
    if (!SavedData::HasKey(SAVED_DATA_KEY)) return std::nullopt;
    try {
        return FromJson<InstallRefererData>(SavedData::GetJSON(SAVED_DATA_KEY));
    } catch (const JsonError& error) {
        // Return nothing, so that the caller requests the referrer from the device again.
        VemraLogger::LogWarning(std::string("The saved install referrer is damaged: ") + error.what());
        return std::nullopt;
    }
}

std::string InstallRefererData::ToString() const {
    return "Name: '" + name + "', medium: '" + medium + "', source: '" + source + "'";
}

void DeviceIdWrapper::Request() {
    if (!deviceId->cached.empty()) return OnDeviceIDReceived(deviceId->cached);
    // Calls made while a request is running stop here and share its event.
    if (deviceId->listening || !VemraTools::Instance()) return;
    // Subscribes before the request is sent, so that even an immediate answer is received. The
    // subscription ends with the first answer. An empty id is passed on, but the next call asks
    // the device again.
    deviceId->listening = VemraTools::OnReceivedDeviceAppSetId->Add([](const std::string& id) {
        VemraTools::OnReceivedDeviceAppSetId->Remove(std::exchange(deviceId->listening, 0));
        VemraLogger::Log("Device ID: " + id);
        deviceId->cached = id;
        OnDeviceIDReceived(id);
    });
    VemraTools::Instance()->RequestDeviceId();
}

}  // namespace Harbleck
