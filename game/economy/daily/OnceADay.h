// Something that the player may take once per calendar day, such as a gift. Setting the clock back doesn't make it
// available again on the same day.
#pragma once

#include "engine/system/Clock.h"
#include "sdk/core/save/SavedKey.h"

struct OnceADay {
    SavedKey<std::string> key;  // saved as local time, always with the month first

    // Returns the day on which the player last took the gift. If the saved date is missing or damaged, returns the
    // earliest possible date.
    DateTime LastDay() const {
        const auto saved = DateTime::FromGeneral(key());
        if (!saved) return {};
        // The clock was ahead when the gift was taken. Replace this day by today, so that the next gift comes tomorrow.
        if (saved->Date() > Clock::Now().Date()) Take();
        return std::min(saved->Date(), Clock::Now().Date());
    }
    bool IsDue() const { return LastDay() < Clock::Now().Date(); }
    void Take() const { key.Set(Clock::Now().General()); }
};
