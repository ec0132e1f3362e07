/*
 * Restores whether a door is open, takes a pet that is dropped on it and changes to the scene
 * behind it. `OnCreate` sets the lock from the default or the saved state. After a drop,
 * `TakeDropped` checks the lock and the hit object, `BeginTransition` remembers the pet and starts
 * its teleport, and the callback given to the pet leads to `FinishTransition`, which changes the
 * scene.
 */
#include "game/world/RoomEntrance.h"

#include "engine/system/Log.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"

static constexpr SavedKey<bool> UNLOCKED_ENTRANCES{"*EntranceUnlocked"};  // `*` stands for the name of the room

static Scenes SceneOf(RoomType room) {
    // clang-format off
    switch (room) {
        case RoomType::Undefined:  return Scenes::Intro;
        case RoomType::Arcade:     return Scenes::ArcadeRoom;
        case RoomType::Naming:     return Scenes::Naming;
        case RoomType::Basketball: return Scenes::Basketball;
        case RoomType::BodyPaint:  return Scenes::BodyPaint;
        default:                   return Scenes::Room;
    }
    // clang-format on
}

void RoomEntrance::OnCreate() {
    SetUnlocked(unlockedByDefault || IsEntranceUnlocked(targetRoom));
}

// --- Lock

void RoomEntrance::SetUnlocked(bool unlocked) {
    isUnlocked = feedback->canHover = unlocked;
}

// Opens this door at once and also saves the state, which other doors to the same room read in
// their own `OnCreate`.
void RoomEntrance::Unlock() {
    SetUnlocked(true);
    UnlockEntrance(targetRoom);
}

bool RoomEntrance::IsEntranceUnlocked(RoomType type) {
    return UNLOCKED_ENTRANCES[type]();
}
void RoomEntrance::UnlockEntrance(RoomType type) {
    UNLOCKED_ENTRANCES[type].Set(true);
}

// --- The pet that is passing through

BaseAnimalBehaviour* RoomEntrance::Animal() const {
    return animal;
}

void RoomEntrance::SetAnimal(BaseAnimalBehaviour* pet) {
    animal = pet;
    feedback->canHover = IsOpenAndFree();
}

bool RoomEntrance::TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) {
    const bool isInArcade = BaseRoomController::GetRoomType() == RoomType::Arcade;
    // In the arcade, the object that was hit may also be a direct child of the door.
    const bool isHit = &hit == Object() || (isInArcade && hit.Parent() == Object());
    if (!isUnlocked || !isHit) return false;
    BeginTransition(pet);
    AnalyticsTracker::TrackArcadeEntranceInteraction(!isInArcade, true);
    return true;
}

void RoomEntrance::BeginTransition(BaseAnimalBehaviour& pet) {
    if (animal) return;
    if (targetRoom == RoomType::Undefined) return Log::Error("Target room not set");
    animal = &pet;
    // The callback captures `this`, so the door must still exist when the pet runs it.
    pet.BeginTeleportingToRoom(targetRoom, [this] { FinishTransition(); });
}

void RoomEntrance::FinishTransition() {
    BaseRoomController::ChangeScene(SceneOf(targetRoom));
}
