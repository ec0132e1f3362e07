// Something that the player may take once per calendar day, such as a gift. If the player sets the clock back, the next
// gift is available on the day after the last saved one.
#pragma once

#include "engine/system/Clock.h"
#include "sdk/core/save/SavedKey.h"

struct OnceADay {
    SavedKey<std::string> key;  // saved as local time, always with the month first

    // Returns the day on which the player last took the gift, or the earliest possible date if never. A saved date too
    // far in the future must be damaged, and is ignored.
    DateTime LastDay() const {
        constexpr int LIFETIME = 100;  // in years; a saved date that is farther away is damaged
        const auto saved = DateTime::FromGeneral(key());
        return saved && saved->Year() <= Clock::Now().Year() + LIFETIME ? saved->Date() : DateTime();
    }
    bool IsDue() const { return LastDay() < Clock::Now().Date(); }
    void Take() const { key.Set(Clock::Now().General()); }
};
