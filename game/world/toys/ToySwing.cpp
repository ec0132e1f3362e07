/*
 * Moves the seat along a sine wave until the phase reaches the end chosen in BeginEquip. Each
 * frame advances the phase, turns the pivot and then updates the rider's place. The rider cheers
 * at one peak, and a sound plays at the opposite one.
 */
#include "game/world/toys/ToySwing.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

static constexpr float QUARTER = Maths::PI / 2;

void ToySwing::BeginEquip() {
    phase = 0;
    const int swings = Random::Shared().Int(minTimes, maxTimes);
    endPhase = QUARTER + QUARTER * timeToReachPeak * 4 * float(swings);
    ToyBase::BeginEquip();
    reachedPeek = false;
}

void ToySwing::EndEquip() {
    ToyBase::EndEquip();
    if (Rider()) Rider()->PlayAnimation(Animations::Idle, true, Direction::Right, false, true);
}

void ToySwing::EquippedUpdate() {
    if (phase < endPhase) {
        // The phase gains a quarter of a full circle in timeToReachPeak seconds, which takes the
        // sine from 0 to its peak.
        phase += QUARTER * Clock::DeltaTime() / timeToReachPeak;
        Swing();
    }
    SeatHolder();
    if (phase >= endPhase) BeginRemove();
}

void ToySwing::Swing() {
    const float angle = std::sin(phase) * maxAngles;
    // A frame rarely hits the exact peak, so whole degrees are compared: with a peak of 30, an
    // angle of 29.6 already counts.
    const auto isAt = [angle](float peak) { return Maths::RoundHalfToEven(angle) == Maths::RoundHalfToEven(peak); };
    // Several frames in a row can round to the peak. The flag lets each peak react once, and only
    // in turn with the opposite peak.
    if (!reachedPeek && isAt(maxAngles)) {
        reachedPeek = true;
        if (Rider()) {
            Rider()->PlayAnimation(Animations::ClickEmotions, false, Direction::Right);
            Rider()->PlayAnimation(Animations::Idle, true, Direction::Right, true, true);
        }
    } else if (reachedPeek && isAt(-maxAngles)) {
        reachedPeek = false;
        SoundController::PlaySound(swingSounds, {.x = Object()->Position().x});
    }
    swingPivot->SetLocalTurn(angle);
}

void ToySwing::BeginRemove() {
    ToyBase::BeginRemove();
    swingPivot->SetLocalTurn(0);
}
