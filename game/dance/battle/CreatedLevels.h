// The hand-made levels of the dance battle. They are won in their order.
#pragma once

#include "sdk/core/save/SavedKey.h"

class CreatedLevels {
public:
    static constexpr SavedKey<int> LAST_COMPLETED_LEVEL{"DancingV2_CreatedLevelsCompeleted"};  // stored so

    static int GetCompletedDancingLevel() { return std::max(0, LAST_COMPLETED_LEVEL.Get()); }
};
