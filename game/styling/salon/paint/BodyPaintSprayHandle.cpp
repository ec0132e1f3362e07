/*
 * Turns holding the spray gun into a timed action. Grabbing it starts the particles, the hiss and
 * the tilt, and each dragged frame advances the timer and reports the fraction. A full timer ends
 * the drag, and the release reports whether the time was reached.
 */
#include "game/styling/salon/paint/BodyPaintSprayHandle.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"

void BodyPaintSprayHandle::OnCreate() {
    HoseHead::OnCreate();
    initRotZ = Object()->LocalAngles().z;
}

void BodyPaintSprayHandle::SetBodyPaintDetails(BodyPatterns pattern, Color color) {
    selected = {pattern, color};
    sprayParticles->startColor = color;
}

void BodyPaintSprayHandle::RotateTo(float degrees) {
    Tween::Cancel(Object());
    Tween::TurnTo(Object(), degrees, 0.3f, {.ease = Ease::OutSine});
}

void BodyPaintSprayHandle::OnGrabbed() {
    handleSpriteRenderer->SetOrder(1);
    RotateTo(-30);
    sprayParticles->Play();
    hiss = SoundController::PlayLoopSound(sfx);
    OnPickup();
}

void BodyPaintSprayHandle::OnUpdate() {
    HoseHead::OnUpdate();
    if (!IsDragging()) return;
    timer += Clock::DeltaTime();
    // The last value can slightly exceed 1: 3.01 of 3 seconds gives about 1.003.
    OnConsume(timer / TIME_TO_CONSUME);
    if (timer >= TIME_TO_CONSUME) EndDragging();
}

void BodyPaintSprayHandle::OnLetGo() {
    // Reads and clears the timer in one step, so that the next grab starts from zero.
    const bool success = std::exchange(timer, 0) >= TIME_TO_CONSUME;
    // Comes before the `IsDying()` check so that leaving the scene also ends the looping hiss.
    SoundController::StopLoopSound(hiss);
    if (IsDying()) return;  // the player has left the scene while holding the spray gun
    sprayParticles->Stop();
    handleSpriteRenderer->SetOrder(0);
    RotateTo(initRotZ);
    OnRelease(selected, success);
}
