/*
 * Brings the character down along a path and plays the clips of its states. Each change of state
 * goes through ChangeStateAnimationCallback, which draws a random clip and its sound. With a
 * callback the clip plays once; otherwise its own loop setting decides. While the character is
 * idle, OnUpdate enters Idle again from time to time to draw another clip.
 */
#include "game/prototypes/fight/S_Glimpet.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"

namespace Fight {

TrackClip S_Glimpet::GetAnimation(GlimpetAnimations name, int) {
    const auto found = animationNames.find(std::string(NameOf(name)));
    return {found != animationNames.end() ? found->second : animationNames["Idle"], 0};
}

void S_Glimpet::FallDown(Callback callback) {
    std::vector<Vector3> path;
    for (const auto& point : travelSpline) path.push_back(point->Position());
    const auto land = [this, callback] {
        LetGoOfDandelion();
        callback();
    };
    Tween::Cancel(parent.Get());
    Tween::MoveAlong(parent, path, 3, {.ease = Ease::InSine, .then = land});
    ChangeStateAnimationCallback(GlimpetState::FallingDownStart,
                                 [this] { ChangeState(GlimpetState::FallingDownProgress); });
}

void S_Glimpet::LetGoOfDandelion() {
    constexpr float SECONDS = 2.5f;
    if (!dandelion) return;
    Tween::Move(dandelion, dandelion->Position() + Vector3(-2, 11, 0), SECONDS, {.ease = Ease::InSine});
    // The same time as the flight, so that the dandelion disappears when it arrives.
    dandelion->DestroyAfter(SECONDS);
}

void S_Glimpet::ChangeStateAnimationCallback(GlimpetState state, Callback callback) {
    currentState = state;
    // Drawn anew at each entry into Idle; with limits of 3 and 8, the next clip follows after 3 to
    // 8 seconds.
    if (state == GlimpetState::Idle) idleTimeLeft = Random::Shared().Float(idleMinTimeout, idleMaxTimeout);

    const auto entry = std::ranges::find(stateAnimations, state, &GlimpetStateAnimations::state);
    const bool isAuthored = entry != stateAnimations.end() && !entry->bundles.empty();
    // A state without clips gets the default bundle: the Idle clip, silent and not looped.
    const auto bundle = isAuthored ? RandomHelper::GetRandom(entry->bundles) : GlimpetAnimationWithSoundBundle();
    if (bundle.sound) SoundController::PlaySound(bundle.sound);
    if (callback)
        PlayAnimation(bundle.animation, 0, std::move(callback));
    else
        PlayAnimation(bundle.animation, bundle.loop, 0);
}

void S_Glimpet::OnUpdate() {
    if (currentState == GlimpetState::Idle && (idleTimeLeft -= Clock::DeltaTime()) < 0) ChangeState(GlimpetState::Idle);
}

}  // namespace Fight
