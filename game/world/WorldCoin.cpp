/*
 * Throws a coin into the room and pays it out once, by touch or by timer. `InitCoin` books the
 * value as unsaved coins, and landing on an object tagged "Bottom" sets `canTouch`. Until then,
 * neither a touch nor the timer collects it.
 */
#include "game/world/WorldCoin.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/CoinsBar.h"
#include "game/world/BaseRoomController.h"
#include "game/world/CameraMovement.h"
#include "game/world/ParticlesDatabase.h"
#include "game/world/ScaleByZ.h"

void WorldCoin::InitCoin(int value) {
    coinAmount = value;
    // If the player leaves the room before the coin is collected, the next scene's `CoinsBar` adds it.
    CoinsBar::AddNotSavedCoins(value);
    Random& chance = Random::Shared();
    if (auto* body = Get<Body>()) body->AddImpulse({chance.Float(-10, 10), chance.Float(1, 10), chance.Float(-1, 5)});
}

void WorldCoin::OnContactBegin(const Contact& contact) {
    // Later contacts are ignored, or each would draw a new waiting time.
    if (canTouch || !contact.other.Object()->HasTag("Bottom")) return;
    if (auto* body = Get<Body>()) body->SetKinematic(true);
    if (auto* scaler = GetInChildren<ScaleByZ>()) scaler->SetOn(false);
    SaveCoinData();
}

void WorldCoin::SaveCoinData() {
    timer = Random::Shared().Float(1, 5);
    canTouch = true;
}

void WorldCoin::OnUpdate() {
    // Camera following or an open popup only pauses the countdown; a touch still collects the
    // coin.
    if (!canTouch || collected || CameraMovement::IsFollowing() || PopupsManager::HasActivePopup()) return;
    timer -= Clock::DeltaTime();
    if (timer <= 0) Collect(false);
}

void WorldCoin::OnTouch(const TouchRef&) {
    if (canTouch && !collected) Collect(true);
}

void WorldCoin::Collect(bool playSound) {
    const Vector3 position = Object()->Position();
    if (playSound) SoundController::PlaySound(Sounds::CoinPickUp, {.volume = 0.8f});
    ParticlesDatabase::PlayParticlesAt(ParticlesType::Poof, position);
    // Keeps `OnUpdate` and `OnTouch` from paying again.
    collected = true;
    BaseRoomController::AddEarnedCoins(coinAmount);
    // Cancels the booking from `InitCoin`, or the value would count twice.
    CoinsBar::RemoveNotSavedCoins(coinAmount);
    CoinsBar::AddCoins(coinAmount, position);
    Object()->Destroy();
}
