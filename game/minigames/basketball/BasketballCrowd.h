// The spectators. They cheer for two seconds when a pet scores, and are sad for two seconds when one misses.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/pets/figures/FigureAnimator.h"

namespace Basketball {

enum class FanAnimation { Idle, Happy, Sad };

class BasketballFanAnimations : public NamedAnimator<FanAnimation> {
public:
    std::string idle = "idle", happy = "happy", sad = "sad";
    AUTHORED(NamedAnimator, idle, happy, sad)

    TrackClip GetAnimation(FanAnimation name, int index = -1) override;
};

enum class CrowdState { None, Idle, Happy, Sad };

// The fans must be below this object in the object tree.
class BasketballCrowd : public Component {
public:
    std::shared_ptr<SoundClip> cheerSfx, booSfx;
    AUTHORED(Component, cheerSfx, booSfx)

    CrowdState State() const { return state; }
    // `SetHappyState` and `SetSadState` have no effect while the spectators are already in that mood.
    void SetHappyState() { React(CrowdState::Happy, FanAnimation::Happy, cheerSfx, 1); }
    void SetSadState() { React(CrowdState::Sad, FanAnimation::Sad, booSfx, 0.3f); }

protected:
    void OnStart() override { CalmDown(); }

private:
    void React(CrowdState mood, FanAnimation animation, const std::shared_ptr<SoundClip>& sound, float volume);
    void CalmDown();
    void PlayFanAnimations(FanAnimation animation);

    CrowdState state = CrowdState::None;
};

}  // namespace Basketball
