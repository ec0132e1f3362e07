#include "game/world/wardrobes/HairColoringGiftController.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

void HairColoringGiftController::OnRoomLoad() {
    if (PlayerDataManager::HairColoringSpawned())
        SpawnHairColoring();
    else if (!hairColoringBox->IsUnlockSequenceActive())
        hairColoringBox->Init();
}

// Shows the locked box, or the entrance to the hair salon if the player has opened the box. Doesn't load a visible box
// again, or its lock would disappear before the pet that opens it has arrived.
void HairColoringGiftController::Init(bool) {
    if (PlayerDataManager::HairColoringSpawned() || !hairColoringBox->Object()->IsShown()) OnRoomLoad();
}

void HairColoringGiftController::TryUnlockHairColoring(BaseAnimalBehaviour& animal) {
    if (PlayerDataManager::HairColoringSpawned() || !hairColoringBox->Object()->IsShown()) return;
    if (animal.Type() == hairColoringBox->UnicornToUnlockWith()) hairColoringBox->UnlockLock(animal);
}

void HairColoringGiftController::OnBoxOpened() {
    SoundController::PlaySound(Sounds::GiftAppear);
    starFxPrefab->CopyAt(starFxSpawnPos->Position())->Show();
    PlayerDataManager::HairColoringSpawned.Set(true);
    SpawnHairColoring();
}

void HairColoringGiftController::SpawnHairColoring() {
    hairColoringBox->Object()->Hide();
    if (hairColoringObject) return;
    AnalyticsTracker::TrackActivityBoxOpen("HairColoring");
    hairColoringObject = stationTemplate->CopyAt(hairColoringSpawnPos->Position(), hairColoringSpawnPos);
}
