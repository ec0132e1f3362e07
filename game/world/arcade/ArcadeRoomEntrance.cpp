/*
 * Runs the lift of the main room: its lock, its doors, and the rides of pets down to the arcade
 * room and back up. When the room is ready, a pet still selected from the arcade room arrives
 * through `Rising`, and `CheckKeyPet` then settles whether the lock is shown, broken or skipped.
 * `Unlocking` brings the key pet to the lift, breaks the lock, opens the doors and passes the pet
 * on to `BeginTransition`. The cabin and the doors have separate animation tracks, so a door or
 * lock clip can play while the cabin keeps its own.
 */
#include "game/world/arcade/ArcadeRoomEntrance.h"

#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/shop/ShopPopup.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/World.h"
#include "game/world/arcade/BackstageRoomController.h"
#include "game/world/boxes/UnlockSequence.h"

// z of a pet in the lift: the first while the doors are open, the second behind the closed doors.
static constexpr float TARGET_POS_Z_PLATFORM = -0.7f, TARGET_POS_Z_TUBE = -0.35f;
static constexpr int CABIN_TRACK = 0, DOOR_TRACK = 1;  // the lock is also animated on `DOOR_TRACK`

// --- Start of the room

void ArcadeRoomEntrance::OnRoomReady() {
    PlayIdle();
    // A player who pressed the back key during a ride comes from the welcome screen, and the pet never arrived.
    const bool fromArcadeRoom = TempDataManager::Data().LastRoom == Scenes::ArcadeRoom;
    // Read the selection before clearing it. It is cleared whichever room the player comes from,
    // so an old selection can't lead to another arrival later.
    const auto rider = fromArcadeRoom ? TryGetSelectedAnimal() : std::nullopt;
    ClearSelectedAnimal();
    if (auto* pet = rider ? AnimalController::SpawnAdult(Vector3(0), rider->selectedUnicornType, true, false) : nullptr)
        BeginArrival(*pet, Rising(pet));
    CheckKeyPet();
}

// Brings the lock in line with the key pet. If the pet isn't an adult, the lift is locked, even if
// it was unlocked before. If the pet is an adult and the lift is still locked, the pet breaks the
// lock when it is in the room; when it isn't, the lift is unlocked without a scene.
void ArcadeRoomEntrance::CheckKeyPet() {
    if (PlayerDataManager::GetAnimalLifeType(unicornData->unicornType) != AnimalLifeTypes::Adult) {
        SetUnlocked(false);
        return ShowLock();
    }
    if (IsUnlocked()) return;
    BaseAnimalBehaviour* key = AnimalController::FindAnimalByType(unicornData->unicornType);
    if (!key) return Unlock();
    // The lock has to be visible before the pet starts running, because `Unlocking` ends by
    // breaking it.
    ShowLock();
    UnlockWithAnimal(*key);
}

// Shows the lock with the egg of the key pet. A new skin is filled from `mainRoom`, and the image
// in both egg slots is then replaced there. Both slots use the same attachment name, although the
// slots have different names.
void ArcadeRoomEntrance::ShowLock() {
    constexpr std::string_view LOCK_ATTACHMENT = "eggTemplateGreen";
    animations->PlayAnimation(EntranceAnimations::Lock, false, DOOR_TRACK);
    Figure& figure = *animations->Skeleton();
    auto skin = std::make_shared<Skin>("newSkin");
    skin->Add(*figure.Data().FindSkin("mainRoom"));
    for (const std::string_view name : {"eggTemplateGreen", "eggTemplateGreen2"}) {
        const int slot = figure.Data().Slot(name);
        skin->Set(slot, LOCK_ATTACHMENT, skin->Get(slot, LOCK_ATTACHMENT)->Showing(unicornData->Egg(), nullptr));
    }
    figure.SetSkin(std::move(skin));
    // Reset the slots after the change of skin so that they take their images from the new one.
    // The step of zero seconds then applies the lock clip without advancing it.
    figure.Pose().ResetSlots();
    figure.Step(0);
}

// Returns true only for the arcade room, after moving the camera to the lift. For other rooms the
// camera is left alone.
bool ArcadeRoomEntrance::OnReturnFrom(Scenes scene) {
    if (scene == Scenes::ArcadeRoom) World::Instance()->SetCameraX(Object()->Position().x, true);
    return scene == Scenes::ArcadeRoom;
}

// --- Unlocking

void ArcadeRoomEntrance::TryUnlockEntrance(BaseAnimalBehaviour& pet) {
    if (!IsUnlocked() && pet.Type() == unicornData->unicornType) UnlockWithAnimal(pet);
}

// The lift counts as unlocked before the scene starts, so `TryUnlockEntrance` can't start the
// scene a second time while the pet is still running.
void ArcadeRoomEntrance::UnlockWithAnimal(BaseAnimalBehaviour& pet) {
    Unlock();
    Start(Unlocking(&pet));
}

// Breaks the lock without a pet: no run, no ride and no hold on the camera.
void ArcadeRoomEntrance::ForceUnlock() {
    Unlock();
    animations->PlayAnimation(EntranceAnimations::Unlock, false, DOOR_TRACK);
}

// `IsBusy` includes this, so the lift is also busy while the pet is still on its way to the lock.
bool ArcadeRoomEntrance::HoldsCamera() const {
    return UnlockSequence::Runs(*this);
}

Sequence ArcadeRoomEntrance::Unlocking(Ref<BaseAnimalBehaviour> pet) {
    co_await UnlockSequence::Begin(this);
    Vector3 spot = walkTarget->Position();
    // Only x and y of the target are used as placed. The depth is derived from y, so that the pet
    // stops at a point that lies on the floor.
    spot.z = RoomRestrictions::GetZFromY(spot.y);
    co_await UnlockSequence::RunToLock(pet, spot, camTarget, cameraMoveSpeed);

    pet->PlayAnimation(Animations::Idle, true, Direction::Right);
    pet->animController->PlayAnimation(ZumbleAnimation::FaceHappy01, true);
    pet->PlaySound(Sounds::AnimalHappy);
    SoundController::PlaySound(Sounds::ToySwingRight, {.volume = 2, .x = Object()->Position().x});
    ParticlesPlayer::PlayParticlesSimple(particles, Object()->Position() + Vector3(0, 1.6f, -1));
    // Wait for the whole clip. The doors open on the same track, and starting them earlier would
    // cut the breaking of the lock short.
    co_await animations->PlayAnimation(EntranceAnimations::Unlock, false, DOOR_TRACK)->Length();

    SetHovering(true);
    co_await animations->GetAnimationDuration(EntranceAnimations::MainDoorOpen01);
    UnlockSequence::Forget(*this);
    BeginTransition(*pet);
}

// --- Taps and held pets

void ArcadeRoomEntrance::OnTap() {
    if (!IsUnlocked()) {
        SoundController::PlaySound(Sounds::ButtonClick);
        return ShopPopup::ShowKeys({unicornData->unicornType});
    }
    if (!IsOpenAndFree()) return;
    // A tap on the open lift takes the player to the arcade room without a pet. Only the tutorial in that room needs
    // one. It is still to come if the player has left during the ride of the pet that unlocked the lift.
    ClearSelectedAnimal();
    // The tutorial takes the selected pet as its first pupil. Select it after the clearing above
    // and before the transition, or the arcade room won't find it.
    if (const UnicornTypes key = unicornData->unicornType; !BackstageRoomController::IsRoomVisited())
        SelectEntranceAnimal({key, AnimalData::GetUnicornCategoryFromUnicornType(key)});
    FinishTransition();
    AnalyticsTracker::TrackArcadeEntranceInteraction(true, false);
}

// Stops the previous door sound first, so that quick changes don't play opening and closing on top
// of each other.
void ArcadeRoomEntrance::OnHoverChanged(bool hovering) {
    audioSource.Stop();
    audioSource = PlayHere(hovering ? doorOpenSfx : doorCloseSfx);
    const auto doors = hovering ? EntranceAnimations::MainDoorOpen01 : EntranceAnimations::MainDoorClose01;
    animations->PlayAnimation(doors, false, DOOR_TRACK);
}

// --- Rides

void ArcadeRoomEntrance::PlayIdle() {
    animations->PlayAnimation(EntranceAnimations::MainIdle00, true, CABIN_TRACK);
    SetBonePos(TARGET_POS_Z_PLATFORM, false);
}

// Moves the bone that carries the pet in depth, within 0.1 seconds or at once.
void ArcadeRoomEntrance::SetBonePos(float z, bool animate) {
    Tween::MoveLocalZ(zumbleBone, z, animate ? 0.1f : 0);
}

Sequence ArcadeRoomEntrance::Departing(Ref<BaseAnimalBehaviour> pet) {
    pet->PlayAnimation(Animations::ExitMainRoom, false);
    SoundController::PlaySound(zumbleExitSfx, {.delay = zumbleExitSfxDelay, .x = pet->Position().x});
    PlayHere(exitSfx);
    // The clip of the ride also moves the doors, so end the doors' own clip.
    animations->SetEmptyAnimation(DOOR_TRACK, 0);
    animations->PlayAnimation(EntranceAnimations::MainExit00, false, CABIN_TRACK)->blend = 0;
    // The room changes 1.8 seconds after the clip has started. The pet moves back into the tube in
    // the first 0.1 of the last 0.3 seconds.
    co_await 1.5;
    SetBonePos(TARGET_POS_Z_TUBE, true);
    co_await 0.3;
    FinishTransition();
}

Sequence ArcadeRoomEntrance::Rising(Ref<BaseAnimalBehaviour> pet) {
    constexpr float UNTIL_DOORS_ARE_OPEN = 1.1f, WALK_OUT = 5;
    SetBonePos(TARGET_POS_Z_TUBE, false);
    const EntryRef ride = animations->PlayAnimation(EntranceAnimations::MainEnter00, false, CABIN_TRACK);
    ride->blend = 0;
    PlayHere(enterSfx);
    co_await NextFrame();

    pet->PlayAnimation(Animations::EnterMainRoom, false);
    co_await UNTIL_DOORS_ARE_OPEN;
    SetBonePos(TARGET_POS_Z_PLATFORM, false);
    // Wait for the rest of the clip. If it lasts 3 seconds, for example, 1.9 remain after the
    // doors have opened.
    co_await (ride->Length() - UNTIL_DOORS_ARE_OPEN);

    const Vector3 seat = zumbleBone->Position();
    // A smaller z is closer to the viewer, so the pet walks 5 units forward, out of the lift.
    const float z = seat.z - WALK_OUT;
    StepOff(*pet);
    pet->ForceMoveToTargetNoPhysics({seat.x, RoomRestrictions::GetYFromZ(z), z}, {}, 2);
    PlayIdle();
    // A locked lift shows its lock on the door track, and the closing clip would replace it.
    if (IsUnlocked()) OnHoverChanged(false);  // closes the doors behind the pet
    while (Tween::IsTweening(pet->Object())) co_await NextFrame();
    // The pet gets its own behaviour back only when the walk is over, so that the two don't
    // compete for its position.
    pet->EndManualControl();
}
