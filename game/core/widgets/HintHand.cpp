/*
 * Grows a hand into view, lets it tap, rest or slide, and reports the end of a tap or slide once.
 * The tap and slide methods place the hand, call Appear, store the callback and pass a coroutine
 * to Begin, which replaces the running one. The coroutine ends in Finish, which calls the
 * callback. Disappear drops the callback, so a hint hidden early doesn't report.
 */
#include "game/core/widgets/HintHand.h"

#include "game/core/sound/SoundController.h"

void HintHand::Appear(float time) {
    if (isPresent) return;
    cachedRoutine.Stop();
    isPresent = true;
    // A shrink begun by Disappear may still be running and would compete with the growth.
    Tween::Cancel(Object());
    Tween::Scale(Object(), 1, time, {.ease = Ease::InSine});
}

void HintHand::Disappear(float time) {
    if (!isPresent) return;
    hintCallback = nullptr;
    cachedRoutine.Stop();
    isPresent = false;
    Tween::Cancel(Object());
    Tween::Scale(Object(), 0, time, {.ease = Ease::InBack});
}

void HintHand::ShowHintTapping(SceneObject* parent, int tapCount, Callback callback, Vector2 localOffset,
                               Vector2 pivot) {
    Appear(APPEAR_SECONDS);
    StopTrail();
    AttachTo(parent);
    if (auto* area = Get<Rectangle>()) {
        area->SetPivot(pivot);
        area->SetAnchoredPosition(localOffset);
    }
    hintCallback = std::move(callback);
    Begin(Tapping(tapCount));
}

void HintHand::ShowHintTapping(Vector3 position, int tapCount, Callback callback) {
    StopTrail();
    Object()->SetPosition(position);
    Appear(APPEAR_SECONDS);
    hintCallback = std::move(callback);
    Begin(Tapping(tapCount));
}

void HintHand::ShowHintIdle(SceneObject* parent) {
    Appear(APPEAR_SECONDS);
    StopTrail();
    AttachTo(parent);
    PlayIdle();
}

void HintHand::ShowHintIdle(Vector3 position) {
    StopTrail();
    Object()->SetPosition(position);
    Appear(APPEAR_SECONDS);
    PlayIdle();
}

void HintHand::ShowHintSlide(SceneObject* from, SceneObject* to, float travelTime, Callback callback) {
    AttachTo(from);
    // The hand has its full size at once here, so the tween in Appear has nothing left to grow.
    Object()->SetLocalScale(1);
    Appear(APPEAR_SECONDS);
    hintCallback = std::move(callback);
    Begin(Sliding(to, Vector3(0), travelTime));
}

void HintHand::ShowHintSlide(Vector3 from, Vector3 to, float travelTime, Callback callback) {
    Object()->SetPosition(from);
    Appear(APPEAR_SECONDS);
    hintCallback = std::move(callback);
    Begin(Sliding(nullptr, to, travelTime));
}

void HintHand::Begin(Sequence routine) {
    cachedRoutine.Stop();
    cachedRoutine = Start(std::move(routine));
}

void HintHand::AttachTo(SceneObject* parent) {
    Object()->SetParent(parent, false);
    Object()->SetLocalPosition(Vector3(0));
}

void HintHand::PlayIdle() {
    if (skeletonGraphics) skeletonGraphics->Play(idleAnim, true);
}

void HintHand::StopTrail() {
    if (trailPs) trailPs->Stop();
}

void HintHand::Finish() {
    // The member is emptied before the call, so the callback can start another hint and store a
    // new callback without losing it.
    if (const Callback callback = std::exchange(hintCallback, nullptr)) callback();
}

// Plays the tap animation `tapCount` times, each time with a sound when the finger touches the screen, shortly before
// the end of the animation.
Sequence HintHand::Tapping(int tapCount) {
    constexpr float SOUND_BEFORE_END = 0.2f;
    if (skeletonGraphics) skeletonGraphics->Play(tapAnim, true);
    const float length = skeletonGraphics ? skeletonGraphics->Data().LengthOf(tapAnim) : 0;
    for (int i = 0; i < tapCount; i++) {
        // With an animation of 1 s, the sound comes after 0.8 s and the round ends 0.2 s later, in
        // step with the looping animation.
        co_await (length - SOUND_BEFORE_END);
        SoundController::PlaySound(Sounds::FingerTap);
        co_await SOUND_BEFORE_END;
    }
    PlayIdle();
    Finish();
}

Sequence HintHand::Sliding(Ref<SceneObject> target, Vector3 position, float travelTime) {
    if (trailPs) trailPs->Play();
    PlayIdle();
    if (target) {
        Object()->SetParent(target);
        // The tween runs in the target's local space towards its origin, so the hand still arrives
        // there if the target moves meanwhile.
        Tween::MoveLocal(Object(), Vector3(0), travelTime);
    } else {
        Tween::Move(Object(), position, travelTime);
    }
    // Waits as long as the tween runs, so the trail stops and the callback runs on arrival.
    co_await travelTime;
    StopTrail();
    Finish();
}
