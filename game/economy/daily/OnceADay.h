// Something that the player may take once per calendar day, such as a gift. Setting the clock back doesn't make it
// available again.
#pragma once

#include "engine/system/Clock.h"
#include "sdk/core/save/SavedKey.h"

struct OnceADay {
    SavedKey<std::string> key;  // saved as local time, always with the month first

    // Returns the day on which the player last took the gift. If the saved date is missing or damaged, returns the
    // earliest possible date.
    DateTime LastDay() const {
        constexpr int LIFETIME = 100;  // years; a saved date farther in the future counts as damaged
        const auto saved = DateTime::FromGeneral(key());
        return saved && saved->Year() <= Clock::Now().Year() + LIFETIME ? saved->Date() : DateTime();
    }
    bool IsDue() const { return LastDay() < Clock::Now().Date(); }
    void Take() const { key.Set(Clock::Now().General()); }
};
