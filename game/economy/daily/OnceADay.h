// Something that may be taken once in each day of the player's calendar, however soon after midnight. A clock that was
// set back has to pass the saved day again.
#pragma once

#include "engine/system/Clock.h"
#include "sdk/core/save/SavedData.h"

struct OnceADay {
    std::string_view key;  // holds the local time, month first whatever the player's culture

    // The first date there is, if never.
    DateTime LastDay() const { return DateTime::FromGeneral(SavedData::GetString(key)).value_or(DateTime()).Date(); }
    bool IsDue() const { return LastDay() < Clock::Now().Date(); }
    void Take() const { SavedData::SetString(key, Clock::Now().General()); }
};
