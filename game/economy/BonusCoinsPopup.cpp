/*
 * Holds an amount of coins and a place until the popup closes, then spawns them in the room.
 */
#include "game/economy/BonusCoinsPopup.h"

#include "game/world/World.h"
#include "sdk/core/SavedData.h"

void BonusCoinsPopup::Begin(int amount, Vector3 position) {
    coins = amount;
    spawnPosition = position;
    if (coinsText) coinsText->SetText(std::to_string(coins));
}

void BonusCoinsPopup::OnClose() {
    if (World* room = World::Instance()) {
        // Sets `coins` to 0, so that closing again spawns none.
        room->SpawnCoins(std::exchange(coins, 0), spawnPosition);
        SavedData::SetInt("FirstBonusCoins", 1);
    }
    PopupController::OnClose();
}
