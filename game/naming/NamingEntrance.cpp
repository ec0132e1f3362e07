/*
 * Leads a pet through the booth, with `passage` as the state that tells which step it is in.
 * `BeginTransition` starts the jump, `OnUpdate` advances it frame by frame, and `FinishTransition`
 * seats the pet and closes the door. On the way back, `OnReturnFrom` starts the coroutine that
 * walks the pet out, and `CloseDoor` frees the booth again. The selected animal links both ways,
 * as it tells the naming scene and the returning booth which pet is meant.
 */
#include "game/naming/NamingEntrance.h"

#include "game/core/sound/SoundController.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/pets/AnimalController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/RoomRestrictions.h"

namespace PetNaming {

// The door has its own track, so it can open and close while the booth's idle animation goes on.
static constexpr int BOOTH_TRACK = 0, DOOR_TRACK = 1;
// This slot of the skeleton and all later ones are drawn in front of the pet in the booth.
static constexpr std::string_view FIRST_FRONT_SLOT = "doorLeft";
static constexpr float FRONT_DEPTH = -0.5f;

void NamingEntrance::OnCreate() {
    RoomEntrance::OnCreate();
    // Splits the skeleton so that the pet fits between both parts. The smaller z brings the last
    // part to the front.
    animations->Skeleton()->SplitAt(FIRST_FRONT_SLOT).back()->SetLocalPosition({0, 0, FRONT_DEPTH});
    animations->PlayAnimation(NamingEntranceAnim::Idle, true, BOOTH_TRACK);
    animations->PlayAnimation(NamingEntranceAnim::DoorIdle, true, DOOR_TRACK);
    visibilityObject->SetShown(UnlockConditionsManager::IsConditionAchieved(UnlockCondition::Naming));
    // The unlock state can change while the room is open, so the value read above isn't enough.
    UnlockConditionsManager::OnConditionChanged().Add(this, [this](UnlockCondition condition, bool isAchieved) {
        if (condition == UnlockCondition::Naming) visibilityObject->SetShown(isAchieved);
    });
}

void NamingEntrance::OnUpdate() {
    // Hovering is checked only while the booth is empty. Otherwise the door would react to the
    // player's hand while a pet is passing through.
    if (passage == Passage::Nobody && visibilityObject->IsShown())
        SetHovering(HoverFeedback::IsHeldOver(*visibilityObject, hoverTarget));
    if (BaseAnimalBehaviour* pet = Animal(); pet && passage == Passage::JumpingIn)
        pet->PerformJumpUpdate(pet->Position(), targetPos->Position(), [this] { FinishTransition(); });
}

void NamingEntrance::SetHovering(bool hovering) {
    // Called each frame, so it acts only on a change. Without this, the sound and the animation
    // would restart all the time.
    if (std::exchange(isHovering, hovering) == hovering) return;
    if (!hovering) return void(animations->PlayAnimation(NamingEntranceAnim::DoorIdle, true, DOOR_TRACK));
    SoundController::PlaySound(openSfx, {.volume = 0.7f, .x = Object()->Position().x});
    animations->PlayAnimation(NamingEntranceAnim::DoorOpen, DOOR_TRACK, [this] {
        // The pet may have been moved away while the door was opening. Then the closed door must
        // not be replaced by the open one.
        if (isHovering) animations->PlayAnimation(NamingEntranceAnim::DoorOpenIdle, true, DOOR_TRACK);
    });
}

// --- Entering the booth

void NamingEntrance::BeginTransition(BaseAnimalBehaviour& pet) {
    if (!IsOpenAndFree()) return;
    passage = Passage::JumpingIn;
    SetAnimal(&pet);
    SetHovering(true);  // opens the door if it isn't open yet
    pet.TakeHold(*this, AnimalState::TeleportingToRoom, {.isSolid = false});
    // There may be no selection to pass on, and then the earlier one is left as it is.
    if (const auto selection = pet.BeginTeleportingToRoom(targetRoom)) AnimalSelection::SetSelectedAnimal(*selection);
    pet.EquipWithForce(Direction::Neutral);
}

void NamingEntrance::FinishTransition() {
    BaseAnimalBehaviour& pet = *Animal();
    passage = Passage::Inside;
    // Holds the pet a second time, now with a seat, because the jump is over and it should stay at
    // the target.
    pet.TakeHold(*this, AnimalState::TeleportingToRoom, {.isSolid = false, .seat = targetPos});
    pet.animController->ResetTrack(AnimationTrack::Body);
    pet.PlayAnimation(Animations::Idle, true);
    pet.PlayAnimation(Animations::ClickEmotions, false);
    pet.PlayAnimation(Animations::Neutral, true);
    RoomEntrance::FinishTransition();
    animations->PlayAnimation(NamingEntranceAnim::DoorClose, false, DOOR_TRACK);
}

void NamingEntrance::LetGo(BaseAnimalBehaviour&) {
    SetAnimal(nullptr);
    // Only an interrupted jump drops the selection. Once the pet is inside, the naming scene and
    // the way back still need it.
    if (passage == Passage::JumpingIn) AnimalSelection::ClearSelectedAnimal();
    passage = Passage::Nobody;
}

// --- Leaving

bool NamingEntrance::OnReturnFrom(Scenes scene) {
    // `TryExitNaming` runs only for a return from naming. The camera moves to the booth only if a
    // pet really walks out.
    if (scene != Scenes::Naming || !TryExitNaming()) return false;
    CameraMovement::SetPosition(Object()->Position().x, true);
    return true;
}

bool NamingEntrance::TryExitNaming() {
    const auto& selected = AnimalSelection::TryGetSelectedAnimal();
    BaseAnimalBehaviour* pet = selected ? AnimalController::FindAnimalByType(selected->selectedUnicornType) : nullptr;
    if (!pet || !visibilityObject->IsShown()) return false;
    Start(WalkingOut(pet));
    return true;
}

// Takes a `Ref` instead of a pointer, because the pet can disappear during the frame that the
// coroutine waits. It is checked again before the walk.
Sequence NamingEntrance::WalkingOut(Ref<BaseAnimalBehaviour> pet) {
    constexpr float SPEED = 4;
    passage = Passage::WalkingOut;
    animations->PlayAnimation(NamingEntranceAnim::DoorOpenIdle, true, DOOR_TRACK);
    const Vector3 inside = targetPos->Position();
    pet->TakeManualControl();
    pet->SetPosition(inside);
    co_await NextFrame();

    // One unit closer to the viewer at the same x: from z = 2 the pet walks to z = 1, with the
    // floor height that belongs to that depth.
    const Vector3 outside{inside.x, RoomRestrictions::GetYFromZ(inside.z - 1), inside.z - 1};
    const auto arrive = [self = Ref(this), pet] {
        pet->EndManualControl();
        if (self) self->CloseDoor();
    };
    if (pet) pet->ForceMoveToTargetNoPhysics(outside, arrive, SPEED);
}

void NamingEntrance::CloseDoor() {
    // Does nothing if the passage was ended in another way during the walk.
    if (passage != Passage::WalkingOut) return;
    passage = Passage::Nobody;
    animations->PlayAnimation(NamingEntranceAnim::DoorClose, DOOR_TRACK, [this] {
        // If a pet is held over the booth by now, the door is opening again and must not be set to
        // closed.
        if (!isHovering) animations->PlayAnimation(NamingEntranceAnim::DoorIdle, true, DOOR_TRACK);
    });
}

}  // namespace PetNaming
