// Something that may be taken once in each day of the player's calendar, however soon after midnight. A clock that was
// set back has to pass the saved day again.
#pragma once

#include "engine/system/Clock.h"
#include "sdk/core/save/SavedKey.h"

struct OnceADay {
    SavedKey<std::string> key;  // holds the local time, month first whatever the player's culture

    // The first date there is, if never. One that nobody lives to see is damaged, and counts as lost.
    DateTime LastDay() const {
        constexpr int LIFETIME = 100;  // years
        const auto saved = DateTime::FromGeneral(key());
        return saved && saved->Year() <= Clock::Now().Year() + LIFETIME ? saved->Date() : DateTime();
    }
    bool IsDue() const { return LastDay() < Clock::Now().Date(); }
    void Take() const { key.Set(Clock::Now().General()); }
};
