// Data for analytics about how the game was installed: which of our games advertised this one, which campaign
// the store reports, and the device's id.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/Event.h"
#include "engine/system/Fields.h"
#include "engine/system/PerRun.h"

namespace Harbleck {

// When one of our games sends the player to install another one, it saves this record on the device. The new game reads
// it in its first session.
struct InstallTrackerData {
    std::string source;  // the game that showed the advert, as "bundle id;version code;test id;variant id;icon id"
    std::string referrer;
    std::string keyword;
    std::string target;     // bundle id of the game to install
    int64_t timestamp = 0;  // Unix seconds
    RECORD(source, referrer, keyword, target, timestamp)

    InstallTrackerData() = default;
    // A record with this game as its source and the current time.
    InstallTrackerData(std::string keyword, std::string target, std::string referrer, int iconId);

    std::string ToJson() const;

    std::string SourceBundleId() const { return SourcePart(0); }
    int SourceVersion() const { return SourceNumber(1).value_or(0); }
    int SourceABTestId() const { return SourceNumber(2).value_or(0); }
    int SourceABTestVariantId() const { return SourceNumber(3).value_or(0); }
    int SourceIconId() const { return SourceNumber(4).value_or(-1); }

private:
    static constexpr char DELIMITER = ';';
    std::string SourcePart(size_t index) const;
    std::optional<int> SourceNumber(size_t index) const;
};

struct InstallRefererData {
    std::string name;  // name of the campaign
    std::string medium;
    std::string source;
    RECORD(name, medium, source)

    // Parses a text such as "utm_source=store&utm_medium=ads" and saves the result. Throws if a part has no "=" or if a
    // key appears twice.
    static InstallRefererData ParseAndSave(std::string_view referrer);
    static std::optional<InstallRefererData> TryGetFromSavedData();

    std::string ToString() const;
};

// Requests the device's id, at most once per session.
class DeviceIdWrapper {
public:
    // `OnDeviceIDReceived` is raised when the device's id is known, possibly before this call returns.
    static void Request();
    inline static PerRun<Event<const std::string&>> OnDeviceIDReceived;
};

}  // namespace Harbleck
