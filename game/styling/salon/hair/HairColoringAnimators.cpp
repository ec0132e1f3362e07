/*
 * Turns each hair colouring state into clips for a pet or the fairy girl, and runs the pet's
 * thought bubble. `SetState` stores the state before it calls `Enter`, so `Enter` may itself move
 * on to `Idle`. Clips that play once lead back to `Idle` through a callback, while loops last
 * until another state or `StopColoring` replaces them.
 */
#include "game/styling/salon/hair/HairColoringAnimators.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "game/styling/HairColorLoader.h"

// --- The thought bubble

void EmojiThoughtBubble::OnCreate() {
    Object()->SetLocalScale(0);
    animator->SetOn(false);
}

void EmojiThoughtBubble::Show(Emoticon emoticon) {
    animator->SetOn(true);
    animator->Play("Emoticon_" + std::string(NameOf(emoticon)));
    displayTimer = DISPLAY_TIME;
    // Ends a shrinking tween that may still be running, as it would work against the growth.
    Tween::Cancel(Object());
    Tween::Scale(Object(), 1, 0.5f, {.ease = Ease::OutBack});
}

void EmojiThoughtBubble::Hide() {
    if (!IsShown()) return;
    // The bubble counts as hidden from here on, although it is still shrinking, so another `Hide`
    // doesn't restart the tween.
    displayTimer.reset();
    Tween::Cancel(Object());
    Tween::Scale(Object(), 0, 0.3f, {.then = [this] { animator->SetOn(false); }});
}

void EmojiThoughtBubble::OnUpdate() {
    if (displayTimer && (*displayTimer -= Clock::DeltaTime()) <= 0) Hide();
}

// --- Pets

void HairColoringUnicornAnimator::StopColoring() {
    // The shaking hair has a track of its own that `Idle` doesn't touch, so it would go on without
    // this.
    animations->SetEmptyAnimation(int(AnimationTrack::HairShake), 0);
    SetState(HairColoringStates::Idle);
}

void HairColoringUnicornAnimator::SetHairColor(HairColor color) {
    HairColorLoader::ShowHairColor(color, *animations);
}

void HairColoringUnicornAnimator::Enter(HairColoringStates state) {
    using enum HairColoringStates;
    if (thoughtBubble && (state == HairShake || state == HairColorRemoveLoop)) thoughtBubble->Hide();
    switch (state) {
        case Undefined:
            return;
        case HairColoringStates::Idle:
            return SalonPetMoves::Idle();
        case HairShake:
            Loop(ZumbleAnimation::BodyIdle01, AnimationTrack::Body);
            Loop(ZumbleAnimation::RandomHairShakeFace, AnimationTrack::Face);
            LoopWings(ZumbleAnimation::WingIdle);
            return Loop(ZumbleAnimation::HairShake, AnimationTrack::HairShake);
        case HairColorApplied:
            return ReactToColor();
        case HairColorRemoveLoop:
            return StandUnderWater();
        case HairColorRemoveComplete:
            // `ThenIdle` remembers this state, so a late end of the clip can't interrupt a state
            // that has begun since.
            return ShakeOffWater(ThenIdle());
    }
}

void HairColoringUnicornAnimator::ReactToColor() {
    animations->SetEmptyAnimation(int(AnimationTrack::HairShake), 0);
    if (!isBald) return ShowOff(ThenIdle());
    if (thoughtBubble) thoughtBubble->Show(Emoticon::NoHair);
    // A bald pet plays no reaction clip whose end could lead to `Idle`, so it goes there at once.
    SetState(HairColoringStates::Idle);
}

// --- The fairy girl

void HairColoringFairyGirlAnimator::StopColoring() {
    animations->SetEmptyAnimation(FairyGirlAnimName::HairColoring_ShakeHair, 0);
    SetState(HairColoringStates::Idle);
}

void HairColoringFairyGirlAnimator::SetHairColor(HairColor color) {
    HairColorLoader::ShowHairColorFairyGirl(color, *animations);
}

void HairColoringFairyGirlAnimator::Enter(HairColoringStates state) {
    using enum HairColoringStates;
    using Bundle = FairyGirlAnimationBundleName;
    const auto idle = [this] { SetState(HairColoringStates::Idle); };
    switch (state) {
        case Undefined:
            return;
        case Idle:
            // `SalonAnimator` enters `Idle` again every 5 seconds, which draws a new clip from the
            // bundle.
            return animations->PlayRandomInBundle(Bundle::IdlesOnGround, true);
        case HairShake:
            animations->PlayAnimation(FairyGirlAnimName::HairColoring_ShakeHair, true);
            return;
        case HairColorApplied:
            animations->SetEmptyAnimation(FairyGirlAnimName::HairColoring_ShakeHair, 0);
            return animations->PlayRandomInBundle(Bundle::HairColorReactions, idle);
        case HairColorRemoveLoop:
            animations->PlayAnimation(FairyGirlAnimName::HairColoring_RemovingLoop, true);
            return;
        case HairColorRemoveComplete:
            return animations->PlayAnimation(FairyGirlAnimName::HairColoring_RemoveComplete, 0, idle);
    }
}
