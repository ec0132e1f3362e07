/*
 * Keeps the dance floor and its gift box in step with two saved flags: one is set when the box is
 * created, the other when it is unwrapped. `Init` reads both and hides, shows or creates what is
 * due, in play by means of a camera sequence. `Unwrap` later swaps the box's state for the dance
 * floor itself.
 */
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
    // Outside play, or if `RoomThings::HoldCamera` returns true, the box is created at once and
    // the camera set directly, without the sequence.
    if (World::Instance()->InGame() && !RoomThings::HoldCamera()) return void(Start(ShowingNewBox()));
    CreateGiftBox();
    World::Instance()->SetCameraX(DanceFloorPos().x, true);
}

bool DanceFloorItem::HoldsCamera() const {
    return UnlockSequence::Runs(*this);
}

// Moves the camera to `x`, unless it follows a pet that opens a lock at the same time.
static Sequence Gliding(float x) {
    constexpr float GLIDE_TIME = 6;  // in seconds, for a movement through the whole room
    if (CameraMovement::IsFollowing()) co_return;
    CameraMovement::Instance()->MoveCameraTo(x, GLIDE_TIME, {}, true);
    co_await Until([] { return CameraMovement::IsFollowing() || !CameraMovement::Instance()->IsLed(); });
}

Sequence DanceFloorItem::ShowingNewBox() {
    co_await UnlockSequence::Begin(this);
    // Read before the first glide, since the sequence returns the camera to this place.
    const float cameFrom = Camera::Main()->Object()->Position().x;
    World::ExtendRoomWidth();
    co_await Gliding(DanceFloorPos().x);
    // Time has passed since `Init`, and the activity may be locked again. Without this second
    // test, a box would appear for a locked activity.
    if (UnlockConditionsManager::IsConditionAchieved(Condition())) CreateGiftBox();
    co_await 1.5;
    co_await Gliding(cameFrom);
    co_await UnlockSequence::End(this);
}

void DanceFloorItem::CreateGiftBox() {
    // From now on `Init` returns early, so that no second box is created.
    PlayerDataManager::IsDanceFloorUnlocked.Set(true);
    World::Instance()->CreateGift(GiftboxType::DanceFloor, DanceFloorPos());
}

bool DanceFloorItem::Unwrap() {
    // Tested before the flag is saved; otherwise the dance floor would count as spawned without
    // existing.
    if (!danceFloorPrefab) return false;
    PlayerDataManager::IsDanceFloorSpawned.Set(true);
    SpawnDanceFloor();
    return true;
}

void DanceFloorItem::SpawnDanceFloor() {
    // Locking only hides the dance floor, so a later unlocking shows the same copy again.
    if (danceFloor)
        danceFloor->Show();
    else if (danceFloorPrefab)
        danceFloor = danceFloorPrefab->CopyAt(DanceFloorPos(), World::GameParent());
}

void DanceFloorItem::TryHideGiftBox() {
    // Only a box that exists and is still unopened is taken back. Clearing the flag lets the next
    // unlocking create a new one.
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
