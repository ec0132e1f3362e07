/*
 * Turns touches into the pet's vertical flight and reports what it collides with. The input
 * manager checks the pointer in each frame and raises events; the handlers that OnStart registers
 * merely set a flag, which the physics step turns into lift or gravity. Hitting an obstacle calls
 * the replaceable handler or else the game manager, which also gets the coins and power-ups that
 * are touched.
 */
#include "game/prototypes/flying/FlyingUnicornController.h"

#include "engine/system/Random.h"
#include "engine/ui/Touches.h"
#include "game/core/sound/SoundController.h"
#include "game/prototypes/flying/FlyingGameManager.h"

namespace Flying {

void FlyingGameInputManager::OnUpdate() {
    if (Touches::PointerPressed()) OnTouchStart();
    if (Touches::PointerHeld()) OnTouch();
    if (Touches::PointerReleased()) OnTouchEnd();
}

void FlyingUnicornController::OnStart() {
    FlyingGameInputManager::Instance()->OnTouchStart.Add(this, &FlyingUnicornController::OnTouchStart);
    FlyingGameInputManager::Instance()->OnTouchEnd.Add(this, &FlyingUnicornController::OnTouchEnd);

    type = UnicornTypes(Random::Shared().Int(0, int(UnicornTypes::SmallStary) + 1));
    look->Init(type, 2);
    look->AnimList()->ResetTrack(UnicornDancingAnimationList::TRACK_MOVEMENT);
    look->AnimList()->PlayAnimation(look->GetAnimation(Animations::InTheAir), true);
    // At this low pitch it sounds like wind.
    SoundController::PlayLoopSoundCustomPitch(Sounds::EraseLoop, {.volume = 0.15f, .pitch = 0.2f});
}

void FlyingUnicornController::OnFixedUpdate() {
    rb->AddForce(isTouched ? Vector3(0, force, 0) : Physics::GRAVITY * gravityMultiplier);
    // Sideways motion is cancelled, as the world scrolls past the pet. The vertical speed is
    // capped: with maxVelocity 5, a fall at -7 becomes -5.
    rb->SetVelocity({0, std::clamp(rb->Velocity().y, -maxVelocity, maxVelocity), 0});
}

void FlyingUnicornController::SetAlpha(float alpha) {
    look->AnimList()->Skeleton()->SetColor(WHITE.WithAlpha(alpha));
}

void FlyingUnicornController::OnContactBegin(const Contact& contact) {
    if (!contact.other.IsThere() || !contact.other.Object()->HasTag("Obstacle")) return;
    onObstacleHit ? onObstacleHit(contact) : FlyingGameManager::Instance()->HitObstacle();
}

void FlyingUnicornController::OnTriggerEnter(const Contact& contact) {
    SceneObject* other = contact.other.Object();
    if (other->HasTag("Coin")) FlyingGameManager::Instance()->CoinCollected(other);
    if (other->HasTag("PowerUp")) FlyingGameManager::Instance()->PowerUpCollected(other);
}

}  // namespace Flying
