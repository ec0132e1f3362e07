/*
 * Changes the pattern on the pet and plays its reactions. `Enter()` turns each state into
 * animations and sounds: the applying and removing states loop until another state is set, while
 * the two completed states are given `ThenIdle()` to lead back to idle. Painting and washing go
 * through the skin controller and finish with a burst of particles.
 */
#include "game/styling/salon/paint/BodyPaintUnicorn.h"

#include "game/core/sound/SoundController.h"
#include "game/styling/salon/SalonController.h"

void BodyPaintUnicornAnimator::Enter(BodyPaintCharacterState state) {
    using State = BodyPaintCharacterState;
    switch (state) {
        case State::None:
            return;
        case State::Idle:
            Idle();
            return LoopWings(ZumbleAnimation::WingIdle);
        case State::BodyPaintApplying:
            SoundController::PlaySound(Sounds::AnimalHappy);
            animations->PlayAnimation(Animations::Idle, true);
            Loop(ZumbleAnimation::RandomHairShakeFace, AnimationTrack::Face);
            return LoopWings(ZumbleAnimation::WingDown);
        case State::BodyPaintApplyCompleted:
            SoundController::PlaySound(Sounds::AnimalDab);
            return ShowOff(ThenIdle());
        case State::BodyPaintRemoving:
            Loop(ZumbleAnimation::RandomHairShakeFace, AnimationTrack::Face);
            return StandUnderWater();
        case State::BodyPaintRemoveCompleted:
            SoundController::PlaySound(Sounds::AnimalPickup);
            return ShakeOffWater(ThenIdle());
    }
}

void BodyPaintUnicorn::Init(UnicornTypes unicornType) {
    type = unicornType;
    unicornSkin->SetSkinWithClothes(type);
    unicornAnimator->Initialize(type);
    // The pet becomes idle only when its entrance has finished.
    startAnimations->StartAnimations([this] { Stop(); });
}

void BodyPaintUnicorn::CompleteApplyBodyPaint(const BodyPatternInfo& info) {
    // The old pattern makes room for a new one. With `Default` it must stay, because taking it off
    // would leave nothing to recolour.
    if (info.pattern != BodyPatterns::Default) TakePatternOff();
    unicornSkin->SetBodyPattern(type, info.pattern, info.color, true);
    unicornAnimator->SetState(BodyPaintCharacterState::BodyPaintApplyCompleted);
    Burst(info.color);
}

bool BodyPaintUnicorn::CompleteRemovingBodyPaint() {
    // Without a pattern there is no burst, and the false result makes the controller leave the
    // shower in the player's hand.
    if (CurrentPattern() == BodyPatterns::Default) return false;
    TakePatternOff();
    // No state is set here. The pet shakes itself when the controller calls `ShakeOff()` at the
    // end of the wash.
    Burst(removeParticlesColor);
    return true;
}

void BodyPaintUnicorn::Burst(Color color) {
    applyEffects->startColor = BurstColors(color);
    applyEffects->Play();
}
