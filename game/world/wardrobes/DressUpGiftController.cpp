/*
 * Keeps either the locked box or the wardrobe in the room, depending on the saved flag
 * `DressUpSpawned`. Each time a pet grows up, the current number of adults goes to the box. The
 * box's `OnBoxOpen` event leads to `OnBoxOpened`, which sets the flag and replaces the box.
 */
#include "game/world/wardrobes/DressUpGiftController.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/world/RoomRestrictions.h"

void DressUpGiftController::InitDressUp() {
    if (PlayerDataManager::DressUpSpawned())
        SpawnWardrobe();
    else
        dressUpBox->Init();
}

void DressUpGiftController::TryUnlockDressUp() {
    if (PlayerDataManager::DressUpSpawned() || dressUpBox->AllLocksUnlocked()) return;
    dressUpBox->UnlockLock(PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult));
}

void DressUpGiftController::OnBoxOpened() {
    SoundController::PlaySound(Sounds::GiftAppear);
    starFxTemplate->CopyAt(starFxSpawnPos->Position())->Show();
    PlayerDataManager::DressUpSpawned.Set(true);
    SpawnWardrobe();
}

void DressUpGiftController::SpawnWardrobe() {
    dressUpBox->Object()->Hide();
    // Both a room load and the opened box lead here, so `spawned` prevents a second wardrobe.
    if (std::exchange(spawned, true)) return;
    AnalyticsTracker::TrackActivityBoxOpen("DressUp");
    const Vector3 position = dressUpSpawnPos->Position();
    wardrobeTemplate->CopyAt({position.x, position.y, RoomRestrictions::GetZFromY(position.y)}, dressUpSpawnPos);
}
