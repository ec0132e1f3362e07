// The words of basketball: what a level asks and pays, and where a game stands.
#pragma once

#include "engine/system/Fields.h"

namespace Basketball {

// `Win`, `Lose` and `Exit` all mean that the game is over.
enum class BasketballGameState { Init, Intro, Gameplay, LevelTransition, Win, Lose, Exit };

enum class RewardType { Coin, Gift, Tune };
enum class BasketPosition { Top, Middle, Bottom };
enum class BasketMovement { None, VerticalSlow, VerticalFast, HorizontalSlow, HorizontalFast };

// One level is one pet through the basket.
struct LevelData {
    int level = 0;  // only a label
    int coinValue = 0;
    RewardType rewardType = RewardType::Coin;
    BasketPosition basketPosition = BasketPosition::Middle;
    BasketMovement basketMovement = BasketMovement::None;
    RECORD(level, coinValue, rewardType, basketPosition, basketMovement)
};

}  // namespace Basketball
