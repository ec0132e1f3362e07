// The boombox that a dance on the dance floor brings.
#pragma once

#include "engine/system/Random.h"
#include "game/core/save/BoomboxType.h"

class DanceFloorBoomboxReward {
public:
    static BoomboxType GetRandomBoombox() {
        return BoomboxType(Random::Shared().Int(int(BoomboxType::Flower), int(BoomboxType::Unicorn) + 1));
    }
};
