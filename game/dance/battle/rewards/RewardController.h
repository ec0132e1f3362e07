// Gives the move or formation that a level wins. The shop knows which; it is saved before the player sees it, and goes
// home with her to be shown in the room.
#pragma once

#include "game/core/sound/SoundController.h"
#include "game/dance/moves/Reward.h"

namespace DancingMinigameV2 {

class RewardController : public Component {
public:
    SoundClips soundEffects;  // all at once
    AUTHORED(Component, soundEffects)

    // None if this level wins nothing.
    std::optional<RewardInfo> TryGiveNextReward(int levelNumber) const;
    void PlaySounds() const;  // when she sees it

protected:
    void OnStart() override;
};

}  // namespace DancingMinigameV2
