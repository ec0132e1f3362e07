// Gives the player the dance move or formation that belongs to the level just won, as defined by the shop's items. The
// reward is saved immediately. `Reward` then carries it to the main room, where pets perform it.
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
