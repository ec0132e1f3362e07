// The player's character in the fight game. It floats down on a dandelion. For each of its states, it plays one of
// several clips, chosen at random.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/scene/Assets.h"
#include "engine/scene/SceneObject.h"
#include "game/pets/figures/FigureAnimator.h"

namespace Fight {

// clang-format off
enum class GlimpetState {
    FallingDownStart, FallingDownProgress, Idle, ShootBegin, Waiting, ReactingToMiss, ReactingToHit, ReactingToCrit,
    ReactingToWin,
};

enum class GlimpetAnimations {
    DandelionOpen, DandelionFall, Inspect, Idle, InLove, EyebrowsRaise, DressupIdle1, DressupIdle2, DressupIdle3,
    DressupIdle4, DressupIdle5, WaveRight, NodRight, NoseForward, Laugh, EyelashTurnRight, EyelashTurnLeft, TunnelJump,
    JumpCenter, Jumping, Surprise, DressUpHappy01, DressUpHappy04,
};
// clang-format on

struct GlimpetAnimationWithSoundBundle {
    GlimpetAnimations animation = GlimpetAnimations::Idle;
    std::shared_ptr<SoundClip> sound;
    bool loop = false;
    RECORD(animation, sound, loop)
};

struct GlimpetStateAnimations {
    GlimpetState state = GlimpetState::Idle;
    std::vector<GlimpetAnimationWithSoundBundle> bundles;
    RECORD(state, bundles)
};

class S_Glimpet : public NamedAnimator<GlimpetAnimations> {
public:
    Needed<SceneObject> parent;  // moves along `travelSpline`, and the character with it
    Ref<SceneObject> dandelion;  // the character's parachute, which flies away after the landing
    std::vector<Needed<SceneObject>> travelSpline;
    std::vector<GlimpetStateAnimations> stateAnimations;
    // Names of the clips for the values of GlimpetAnimations. For a missing value, the clip of `Idle` is played.
    std::map<std::string, std::string> animationNames;
    float idleMinTimeout = 3, idleMaxTimeout = 8;
    AUTHORED(NamedAnimator, parent, dandelion, travelSpline, stateAnimations, animationNames, idleMinTimeout,
             idleMaxTimeout)

    using Callback = std::function<void()>;

    void FallDown(Callback callback);
    void ChangeState(GlimpetState state) { ChangeStateAnimationCallback(state, {}); }
    // Plays a clip for the state, and calls back when the clip ends. If the state changes earlier, the callback is
    // dropped.
    void ChangeStateAnimationCallback(GlimpetState state, Callback callback);
    GlimpetState CurrentState() const { return currentState; }

    TrackClip GetAnimation(GlimpetAnimations name, int index = -1) override;

protected:
    void OnUpdate() override;

private:
    void LetGoOfDandelion();

    GlimpetState currentState = GlimpetState::FallingDownStart;
    float idleTimeLeft = 0;
};

}  // namespace Fight
