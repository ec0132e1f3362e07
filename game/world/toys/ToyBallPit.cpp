/*
 * Adds a fan, its sound and ball shadows to the steps of BallPool. The turbulence is active from
 * BeginEquip to EndRemove, while the sound and the animation start in EndEquip, once the pet has
 * arrived. During the ride, balls close to the pet lose their shadows, and EndRemove shows them
 * again.
 */
#include "game/world/toys/ToyBallPit.h"

#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

void ToyBallPit::OnStart() {
    MakeBalls(Object()->Position() + Vector3(0, 2, 0), Object(), Object());
    for (const auto& ball : Balls()) ball->SetArea(tubulence->Object());
    CallLater(coverTime, [this] { ballCover->Hide(); });
}

void ToyBallPit::BeginEquip() {
    BallPool::BeginEquip();
    tubulence->isActive = true;
    // Replaces the start of the ride as the landing place. BeginRemove reads it again, in case the
    // target has moved.
    beginPos = jumpTargetPos->Position();
}

void ToyBallPit::EndEquip() {
    Rider()->sphereCollider->SetOn(false);
    BallPool::EndEquip();
    const float x = Object()->Position().x;
    SoundController::PlaySound(Sounds::BallPitDomeOn, {.x = x});
    dome = SoundController::PlayLoopSound(Sounds::BallPitDomeRun, {.x = x});
    if (animator) animator->Play("Run");
}

void ToyBallPit::EquippedUpdate() {
    for (const auto& ball : Balls())
        ball->shadow->SetShown(std::abs(ball->Object()->Position().x - Rider()->Position().x) >=
                               animalPosOffsetToDisableBallShadows);
    Wade(toySnapPosition->Position(), {0.5f, 2.5f});
}

void ToyBallPit::BeginRemove() {
    beginPos = jumpTargetPos->Position();
    BallPool::BeginRemove();
}

void ToyBallPit::EndRemove() {
    BallPool::EndRemove();
    tubulence->isActive = false;
    // Empty if the pet didn't arrive or EndRemove has already run. The exchange below empties it,
    // so the fan is stopped once per ride.
    if (!dome) return;
    SoundController::StopLoopSound(*std::exchange(dome, std::nullopt));
    SoundController::PlaySound(Sounds::BallPitDomeOff, {.x = Object()->Position().x});
    if (animator) animator->Play("Rest");
    for (const auto& ball : Balls()) ball->shadow->Show();
}
