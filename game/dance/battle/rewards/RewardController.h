// Gives the player the reward for a won level of the dance battle: a new dance move or formation, if the shop has one
// for this level.
#pragma once

#include "game/core/sound/SoundController.h"
#include "game/dance/moves/Reward.h"

namespace DancingMinigameV2 {

class RewardController : public Component {
public:
    SoundClips soundEffects;  // played together when the win popup shows a reward
    AUTHORED(Component, soundEffects)

    // Returns nothing if this level has no reward.
    std::optional<RewardInfo> TryGiveNextReward(int levelNumber) const;
    void PlaySounds() const;  // called when the win popup shows the reward

protected:
    void OnStart() override;
};

}  // namespace DancingMinigameV2
