#include "game/world/menus/DanceFloorItem.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/world/World.h"

void DanceFloorItem::Init(bool unlocked) {
    if (!unlocked) {
        TryHideGiftBox();
        if (danceFloor) danceFloor->Hide();
        return;
    }
    if (PlayerDataManager::IsDanceFloorSpawned()) return SpawnDanceFloor();
    // The dance floor's gift box already exists. `World` loads it with the other gift boxes.
    if (PlayerDataManager::IsDanceFloorUnlocked()) return;
    PlayerDataManager::IsDanceFloorUnlocked.Set(true);
    World::Instance()->CreateGift(GiftboxType::DanceFloor, DanceFloorPos());
    World::Instance()->SetCameraX(DanceFloorPos().x, true);
}

bool DanceFloorItem::Unwrap() {
    if (!danceFloorPrefab) return false;
    PlayerDataManager::IsDanceFloorSpawned.Set(true);
    SpawnDanceFloor();
    return true;
}

void DanceFloorItem::SpawnDanceFloor() {
    if (danceFloor)
        danceFloor->Show();
    else if (danceFloorPrefab)
        danceFloor = danceFloorPrefab->CopyAt(DanceFloorPos(), World::GameParent());
}

void DanceFloorItem::TryHideGiftBox() {
    if (PlayerDataManager::IsDanceFloorSpawned() || !PlayerDataManager::IsDanceFloorUnlocked()) return;
    PlayerDataManager::IsDanceFloorUnlocked.Set(false);
    World::Instance()->TakeBackGift(GiftboxType::DanceFloor);
}

std::optional<Vector2> DanceFloorItem::Reach() const {
    return danceFloor ? std::optional(Vector2(DanceFloorPos().x, 0)) : std::nullopt;
}

bool DanceFloorItem::OnReturnFrom(Scenes scene) {
    if (scene != Scenes::DanceFloor || !danceFloor) return false;
    World::Instance()->SetCameraX(DanceFloorPos().x, true);
    return true;
}
