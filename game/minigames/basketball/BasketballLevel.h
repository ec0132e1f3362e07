// Types for basketball: the state of a game, and the task and reward of a level.
#pragma once

#include "engine/system/Fields.h"

namespace Basketball {

// `Win`, `Lose` and `Exit` all mean that the game is over.
enum class BasketballGameState { Init, Intro, Gameplay, LevelTransition, Win, Lose, Exit };

enum class RewardType { Coin, Gift, Tune };
enum class BasketPosition { Top, Middle, Bottom };
enum class BasketMovement { None, VerticalSlow, VerticalFast, HorizontalSlow, HorizontalFast };

// The task and the reward of a level. The player completes a level by scoring once.
struct LevelData {
    int level = 0;  // only a label for editing; the game ignores it
    int coinValue = 0;
    RewardType rewardType = RewardType::Coin;
    BasketPosition basketPosition = BasketPosition::Middle;
    BasketMovement basketMovement = BasketMovement::None;
    RECORD(level, coinValue, rewardType, basketPosition, basketMovement)
};

}  // namespace Basketball
