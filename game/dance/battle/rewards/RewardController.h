// Gives the player the move or formation that a level wins, as the shop's items define it. It is saved before the
// player sees it, and `Reward` carries it to the room, where pets show it.
#pragma once

#include "game/core/sound/SoundController.h"
#include "game/dance/moves/Reward.h"

namespace DancingMinigameV2 {

class RewardController : public Component {
public:
    SoundClips soundEffects;  // all of them are played together
    AUTHORED(Component, soundEffects)

    // Empty if this level has no reward.
    std::optional<RewardInfo> TryGiveNextReward(int levelNumber) const;
    void PlaySounds() const;  // called when the win popup shows the reward

protected:
    void OnStart() override;
};

}  // namespace DancingMinigameV2
