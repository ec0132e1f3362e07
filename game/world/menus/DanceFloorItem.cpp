#include "game/world/menus/DanceFloorItem.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/world/CameraMovement.h"
#include "game/world/World.h"
#include "game/world/boxes/UnlockSequence.h"

void DanceFloorItem::Init(bool unlocked) {
    if (!unlocked) {
        TryHideGiftBox();
        if (danceFloor) danceFloor->Hide();
        return;
    }
    if (PlayerDataManager::IsDanceFloorSpawned()) return SpawnDanceFloor();
    // The dance floor's gift box already exists. `World` loads it with the other gift boxes.
    if (PlayerDataManager::IsDanceFloorUnlocked() || HoldsCamera()) return;
    if (World::Instance()->InGame() && !RoomThings::HoldCamera()) return void(Start(ShowingNewBox()));
    CreateGiftBox();
    World::Instance()->SetCameraX(DanceFloorPos().x, true);
}

bool DanceFloorItem::HoldsCamera() const {
    return UnlockSequence::Runs(*this);
}

Sequence DanceFloorItem::ShowingNewBox() {
    constexpr float GLIDE_TIME = 6;  // in seconds, for a movement through the whole room
    const auto hasArrived = [] { return !CameraMovement::Instance()->IsLed(); };
    co_await UnlockSequence::Begin(this);
    const float cameFrom = Camera::Main()->Object()->Position().x;
    World::ExtendRoomWidth();
    CameraMovement::Instance()->MoveCameraTo(DanceFloorPos().x, GLIDE_TIME, {}, true);
    co_await Until(hasArrived);
    if (UnlockConditionsManager::IsConditionAchieved(Condition())) CreateGiftBox();
    co_await 1.5;
    CameraMovement::Instance()->MoveCameraTo(cameFrom, GLIDE_TIME, {}, true);
    co_await Until(hasArrived);
    co_await UnlockSequence::End(this);
}

void DanceFloorItem::CreateGiftBox() {
    PlayerDataManager::IsDanceFloorUnlocked.Set(true);
    World::Instance()->CreateGift(GiftboxType::DanceFloor, DanceFloorPos());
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
    return danceFloor || HoldsCamera() ? std::optional(Vector2(DanceFloorPos().x, 0)) : std::nullopt;
}

bool DanceFloorItem::OnReturnFrom(Scenes scene) {
    if (scene != Scenes::DanceFloor || !danceFloor) return false;
    World::Instance()->SetCameraX(DanceFloorPos().x, true);
    return true;
}
