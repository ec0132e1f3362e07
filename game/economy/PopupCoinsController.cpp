/*
 * Each box's coins are counted twice while the popup is open: in CoinsBar as not saved, and here
 * as a sum. When the popup is disabled, that sum leaves CoinsBar's count and goes to the room, or
 * straight to CoinsBar without a World.
 */
#include "game/economy/PopupCoinsController.h"

#include "game/economy/CoinsBar.h"
#include "game/world/World.h"
#include "sdk/core/save/SavedKey.h"

void PopupCoinsController::Init(int amount, Vector3 position) {
    CoinsBar::AddNotSavedCoins(amount);
    bonusCoinsReward += amount;
    spawnPosition = position;
    if (coinsText) coinsText->SetText(std::to_string(bonusCoinsReward));
}

// Gives the coins in OnDisable, since another popup may hide this one without closing it.
void PopupCoinsController::OnDisable() {
    PopupController::OnDisable();
    if (bonusCoinsReward == 0 || Object()->IsDying()) return;
    // Zeroing the sum first makes a repeated OnDisable return early instead of paying the same
    // coins again.
    const int thrown = std::exchange(bonusCoinsReward, 0);
    CoinsBar::RemoveNotSavedCoins(thrown);
    World* room = World::Instance();
    if (!room) return CoinsBar::AddCoins(thrown);
    room->SpawnCoins(thrown, spawnPosition);
    SavedKey<bool>{"FirstBonusCoins"}.Set(true);
}
