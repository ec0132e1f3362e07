/*
 * Keeps the dragged shower inside a box, measures how long it is held, and reports the start,
 * completion and end of a wash. `BeginDragging` resets the time and starts water, steam and sound,
 * and `OnUpdate` adds up the time. Both `EndDragging` and `OnDisable` stop the effects, but only
 * `EndDragging` raises `OnWashEnd`.
 */
#include "game/styling/salon/paint/ShowerHoseV2.h"

#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/styling/salon/paint/BPSFXController.h"

// Moves only the upper limits of lifetime and size. With a `loopTimeTrigger` of 2, a `loopTime` of
// 1 puts them halfway between the lower limit and the target.
void SteamSettings::Set(float loopTime) const {
    const float share = Maths::InverseLerp(0, loopTimeTrigger, loopTime);
    steamParticles->startLife.high = Maths::Lerp(steamParticles->startLife.low, targetLifetime, share);
    steamParticles->startSize.high = Maths::Lerp(steamParticles->startSize.low, targetMaxSize, share);
}

void ShowerHoseV2::BeginDragging(Vector3 point) {
    DraggableObject::BeginDragging(point);
    currentSprayTime = 0;
    OnWashBegin();
    BeginWaterEffects();
}

void ShowerHoseV2::HandleDragging(Vector3 screenPoint) {
    DraggableObject::HandleDragging(screenPoint);
    // The box reaches half the range to each side and only downwards. With both ranges at 5, x may
    // differ by 2.5 either way and y by 0 to -5, while z stays at its start value.
    const Vector3 lowest = initPos - Vector3(horizontalDragRange / 2, maxYDrag, 0);
    const Vector3 highest = initPos + Vector3(horizontalDragRange / 2, 0, 0);
    Object()->SetPosition(glm::clamp(Object()->Position(), lowest, highest));
}

void ShowerHoseV2::OnUpdate() {
    DraggableObject::OnUpdate();
    if (isDragging && (currentSprayTime += Clock::DeltaTime()) >= timeToApply) OnWashComplete();
}

void ShowerHoseV2::EndDragging() {
    DraggableObject::EndDragging();
    EndWaterEffects();
    OnWashEnd();
}

void ShowerHoseV2::OnDisable() {
    // Without this, `OnUpdate` would go on counting when the shower is enabled again.
    isDragging = false;
    EndWaterEffects();
}

void ShowerHoseV2::BeginWaterEffects() {
    const float growing = steamParticleSettings.loopTimeTrigger;
    waterParticles->Play();
    steamParticleSettings.steamParticles->Play();
    Tween::Value(this, 0.f, growing, growing, [this](float time) { steamParticleSettings.Set(time); });
    BPSFXController::PlaySound(BodyPaintSFX::Showering, true);
}

void ShowerHoseV2::EndWaterEffects() {
    if (waterParticles) waterParticles->Stop();
    if (steamParticleSettings.steamParticles) steamParticleSettings.steamParticles->StopAlone();
    Tween::Cancel(Object());
    BPSFXController::StopSound(BodyPaintSFX::Showering);
}
