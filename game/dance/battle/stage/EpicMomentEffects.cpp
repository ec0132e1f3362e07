/*
 * Animates the star and its light through the finale: shown by `EpicMomentStart`, enlarged by
 * `CorrectClick`, and hidden by `EpicMomentOver` or `ForcedStop`. `savedStarSize` is the size to
 * fall back to; it moves up with each completed sequence and returns to the initial scale when the
 * star is reset.
 */
#include "game/dance/battle/stage/EpicMomentEffects.h"

#include "engine/system/Clock.h"

namespace DancingMinigameV2 {

void EpicMomentEffects::OnStart() {
    star->SetColor(CLEAR);
    startStarPosition = star->Object()->Position();
    savedStarSize = startStarScale = starTransform->LocalScale();
}

void EpicMomentEffects::OnUpdate() {
    if (shakeStar) star->Object()->SetX(amount * float(std::sin(Clock::Time() * speed)));
}

void EpicMomentEffects::EpicMomentStart() {
    ResetStarSize();
    TintStar(WHITE, showStarTime);
    lightingEffects->CharacterLighting(true);
}

void EpicMomentEffects::CorrectClick() {
    // The limit is checked before growing, so the last step can pass it: with the default values,
    // 1.95 still grows to 2.05. The light grows along with the star and flashes even when both
    // have stopped growing.
    if (starTransform->LocalScale().x < maxIncrease)
        for (SceneObject* growing : {starTransform.Get(), starLightFX->Object()})
            growing->SetLocalScale(growing->LocalScale() + increaseInterval);
    starLightFX->Play();
}

void EpicMomentEffects::SequenceCompleted(int sequenceRemain) {
    constexpr Color YELLOW{1, 0.92156863f, 0.015686275f, 1};
    savedStarSize = starTransform->LocalScale();
    if (sequenceRemain != 1) return;
    shakeStar = true;
    TintStar(YELLOW, 1);
}

void EpicMomentEffects::EpicMomentOver(int coinsCount) {
    Darken();
    // The star's size is not reset here; the next `EpicMomentStart` does that.
    Start(Bursting(coinsCount));
}

Sequence EpicMomentEffects::Bursting(int coinsCount) {
    starExplosionFX->Play();
    explosionController->Explosion(coinsCount);
    // The coins can be tapped while the explosion sounds play and for the rest of the wait, until
    // they fly off.
    explosionController->CoinsClicksAllowed(true);
    for (const auto& clip : starExplosionSound) {
        SoundController::PlaySound(clip);
        co_await 1;
    }
    co_await 2;
    explosionController->MoveCoinsToCoinsBar();
}

void EpicMomentEffects::ForcedStop() {
    Darken();
    ResetStarSize();
}

void EpicMomentEffects::Darken() {
    shakeStar = false;
    TintStar(CLEAR, hideStarTime);
    lightingEffects->CharacterLighting(false);
}

void EpicMomentEffects::TintStar(Color color, float seconds) {
    // A tint that is still running would compete with the new one, for example when the star is
    // hidden while it still appears.
    Tween::Cancel(tint);
    tint = Tween::Tint(star, color, seconds);
}

void EpicMomentEffects::ResetStarSize() {
    starTransform->SetLocalScale(savedStarSize = startStarScale);
    // The shaking has moved the star sideways, so its position is restored too.
    star->Object()->SetPosition(startStarPosition);
    starLightFX->Object()->SetLocalScale(1);
}

}  // namespace DancingMinigameV2
