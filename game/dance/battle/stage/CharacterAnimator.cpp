/*
 * Plays body clips on one track and facial expressions on another, and turns the skeleton's
 * "ended" events into callbacks. A request first records what to expect (callback, move, repeats)
 * and then starts the clip. Each accepted event either repeats the move or calls back. Moves with
 * a custom time report through a timer instead. The greeting builds on the same callbacks to play
 * its clips in order.
 */
#include "game/dance/battle/stage/CharacterAnimator.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/core/utility/RandomHelper.h"

namespace DancingMinigameV2 {

static constexpr int BODY = int(AnimationTrack::Body), FACE = int(AnimationTrack::Face);

void CharacterAnimator::OnCreate() {
    // An "ended" event within this many seconds after the start of a clip still belongs to the previous clip.
    constexpr double SHORTEST_PLAY = 0.3;
    animations->Skeleton()->OnEnded.Add(this, [this](TrackEntry& entry) {
        // For example, if a clip starts at 10.0, an event at 10.2 is ignored and one at 10.4
        // counts. Events of the face track never end a move.
        if (entry.Track() == BODY && Clock::Time() - animationStartTime > SHORTEST_PLAY) AnimationOver();
    });
}

void CharacterAnimator::PlayAnimation(ZumbleAnimation animation, Callback onCompleted, bool loop) {
    Expect(std::move(onCompleted), nullptr);
    Play(animation, loop, 1);
}

void CharacterAnimator::PlayIdle(Callback onCompleted) {
    PlayAnimation(idle, std::move(onCompleted), true);
    // The face must come second, because `Play` empties the face track.
    animations->PlayAnimation(ZumbleAnimation::FaceNeutral, true, FACE);
}

void CharacterAnimator::PlayWrong(Callback onCompleted) {
    PlayAnimation(wrong, std::move(onCompleted), false);
    animations->PlayAnimation(ZumbleAnimation::FaceSurprise, false, FACE);
}

void CharacterAnimator::PlayMoveAnimation(const MoveRef& move, Callback onCompleted) {
    if (onCompleted && move->useCustomTime) {
        // `Expect` stops the old timer, so it must run before the new one is stored. With no
        // callback left in `onComplete`, the clip's own end reports nothing, and the move is
        // reported once, by the timer.
        Expect({}, nullptr);
        customTime = CallLater(move->animationTime, std::move(onCompleted));
    } else {
        Expect(std::move(onCompleted), move);
    }
    Play(move->danceMove, true, move->animationSpeed);
}

void CharacterAnimator::EnterSceneAnimation(Callback onCompleted) {
    PlayAnimation(walkAnims.empty() ? idle : RandomHelper::GetRandom(walkAnims), {}, true);
    Object()->SetPosition(walkStartPos);
    // The greeting starts only when the dancer has arrived. Until then the walk clip loops without
    // a callback.
    Tween::Move(Object(), walkTargetPos, walkTime,
                {.then = [this, onCompleted] { helloSequence->PlayAnimations(*this, onCompleted); }});
}

void CharacterAnimator::Expect(Callback onCompleted, MoveRef move) {
    // Otherwise the timer of a replaced move would still report.
    customTime.Stop();
    onComplete = std::move(onCompleted);
    currentMoveAnim = std::move(move);
    repeatsDone = 0;
}

void CharacterAnimator::Play(ZumbleAnimation animation, bool loop, float speed) {
    animationStartTime = Clock::Time();
    animations->SetEmptyAnimation(FACE, 0);  // dance clips contain their own facial expressions
    animations->PlayAnimation(animation, loop, BODY);
    animations->SetTimeScale(speed);
}

void CharacterAnimator::AnimationOver() {
    // `repeatCount` counts the extra plays: with 2, the first two ends restart the clip and the
    // third calls back, after three plays. The restart uses `Play`, because `Expect` would set the
    // count back to 0.
    if (currentMoveAnim && repeatsDone < currentMoveAnim->repeatCount) {
        repeatsDone++;
        return Play(currentMoveAnim->danceMove, currentMoveAnim->loop, currentMoveAnim->animationSpeed);
    }
    repeatsDone = 0;
    // Copy the callback, because it may start another animation and thereby replace `onComplete`.
    if (const Callback callback = onComplete) callback();
}

// --- The greeting

void HelloAnimationSequence::PlayAnimations(CharacterAnimator& characterAnimator, Callback onCompleted) {
    // A second request is refused while a greeting runs, and its callback is dropped.
    if (greeting.IsRunning()) return Log::Error("Hello animations already working");
    greeting = Start(Greeting(&characterAnimator, std::move(onCompleted)));
}

Sequence HelloAnimationSequence::Greeting(Ref<CharacterAnimator> animator, Callback onCompleted) {
    for (const ZumbleAnimWithSound& step : animSequence) {
        // The animator may still call `end` after this coroutine has finished, so `end` must not refer to local
        // variables.
        const auto isOver = std::make_shared<bool>(false);
        // Each step has its own flag, so a late call from an earlier clip can't end the current
        // step. A looped clip may set the flag repeatedly without effect.
        const Callback end = [isOver] { *isOver = true; };
        const auto hasEnded = [isOver] { return *isOver; };
        animator->PlayAnimation(step.anim, end, step.loop);
        SoundController::PlaySound(step.sfx);
        co_await Until(hasEnded);
    }
    if (onCompleted) onCompleted();
}

}  // namespace DancingMinigameV2
