// How the game came onto this device, as analytics wants to know it: which of the makers' games sent the player here,
// which campaign the store names, and what the device calls itself.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/Event.h"
#include "engine/system/Fields.h"
#include "engine/system/PerRun.h"

namespace Harbleck {

// One game leaves it on the device when it sends the player to install another, which finds it in its first run.
struct InstallTrackerData {
    std::string source;  // "bundle id;version code;test id;variant id;icon id" of the game that sent the player
    std::string referrer;
    std::string keyword;
    std::string target;     // bundle id
    int64_t timestamp = 0;  // Unix seconds
    RECORD(source, referrer, keyword, target, timestamp)

    InstallTrackerData() = default;
    // From this game, now.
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
    std::string name;  // of the campaign
    std::string medium;
    std::string source;
    RECORD(name, medium, source)

    // Reads "utm_source=store&utm_medium=ads" and saves it. A part without "=", or a key that comes twice, throws.
    static InstallRefererData ParseAndSave(std::string_view referrer);
    static std::optional<InstallRefererData> TryGetFromSavedData();

    std::string ToString() const;
};

// Asks the device for its id once in a run.
class DeviceIdWrapper {
public:
    // The event follows, within the call if the id is known already.
    static void Request();
    inline static PerRun<Event<const std::string&>> OnDeviceIDReceived;
};

}  // namespace Harbleck
