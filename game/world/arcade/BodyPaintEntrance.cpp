/*
 * Carries a dropped pet through the door into the salon. BeginTransition claims the pet and starts
 * the room change, OnUpdate then moves its jump forward on each frame, and the end of the jump
 * calls FinishTransition, which seats the pet and closes the door. OnUpdate also opens and closes
 * the door for a pet that is merely held over it.
 */
#include "game/world/arcade/BodyPaintEntrance.h"

#include "game/economy/UnlockConditionsManager.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/CameraMovement.h"

// Opening and closing play on their own track, apart from the idle animation on track 0.
static constexpr int PAINT_DOORS_TRACK = 1;

void BodyPaintEntrance::OnEnable() {
    UnlockConditionsManager::OnConditionChanged().Add(this, [this](UnlockCondition condition, bool achieved) {
        if (condition == UnlockCondition::BodyPainting) visibilityObject->SetShown(achieved);
    });
}

void BodyPaintEntrance::OnDisable() {
    UnlockConditionsManager::OnConditionChanged().Remove(this);
}

void BodyPaintEntrance::OnStart() {
    SetUnlocked(true);
    // Draw the doors in front of the pet that jumps in.
    animations->Skeleton()->SplitAt("doorLeft").back()->SetLocalPosition({0, 0, -0.5f});
    PlayIdle();
    // The event in OnEnable only reports later changes, so the present state is read here.
    visibilityObject->SetShown(UnlockConditionsManager::IsConditionAchieved(UnlockCondition::BodyPainting));
}

void BodyPaintEntrance::OnUpdate() {
    // Animal() is still set after the landing, so without the isEquipped test the seated pet would
    // go on jumping.
    if (!visibilityObject->IsShown() || isEquipped) return;
    BaseAnimalBehaviour* pet = Animal();
    ChangeHoverState(pet || HoverFeedback::IsHeldOver(*visibilityObject, hoverTarget));
    if (pet) pet->PerformJumpUpdate(pet->Position(), targetPos->Position(), [this] { FinishTransition(); });
}

void BodyPaintEntrance::ChangeHoverState(bool enabled) {
    // OnUpdate calls this on each frame, so the animation may only start when the state changes.
    if (std::exchange(isHovering, enabled) == enabled) return;
    if (enabled)
        animations->PlayAnimation(BodyPaintEntranceAnim::Open, false, PAINT_DOORS_TRACK);
    else
        animations->PlayAnimation(BodyPaintEntranceAnim::Close, PAINT_DOORS_TRACK, [this] { PlayIdle(); });
}

// --- Going in

void BodyPaintEntrance::BeginTransition(BaseAnimalBehaviour& pet) {
    if (!IsOpenAndFree()) return;
    SetAnimal(&pet);
    pet.TakeHold(*this, AnimalState::TeleportingToRoom, {.isSolid = false});
    if (const auto selection = pet.BeginTeleportingToRoom(targetRoom)) AnimalSelection::SetSelectedAnimal(*selection);
    pet.EquipWithForce(Direction::Neutral);
}

void BodyPaintEntrance::FinishTransition() {
    isEquipped = true;
    BaseAnimalBehaviour& pet = *Animal();
    pet.TakeHold(*this, AnimalState::TeleportingToRoom, {.isSolid = false, .seat = targetPos});
    pet.animController->ResetTrack(AnimationTrack::Body);
    pet.animController->PlayAnimation(Animations::Idle, true, Direction::Neutral, false, true);
    pet.animController->PlayAnimation(Animations::ClickEmotions, false);
    pet.animController->PlayAnimation(Animations::Neutral, true, Direction::Neutral, true);
    // OnUpdate now returns early and can no longer close the door.
    ChangeHoverState(false);
    RoomEntrance::FinishTransition();
}

void BodyPaintEntrance::LetGo(BaseAnimalBehaviour&) {
    SetAnimal(nullptr);
    // A pet that is let go before it lands loses its selection. After the landing, the selection
    // stays.
    if (!isEquipped) AnimalSelection::ClearSelectedAnimal();
}

Sequence BodyPaintEntrance::Focusing() {
    CameraMovement::FollowObject(Object(), 1, 1, 0.5f);
    co_await 1.5;
    CameraMovement::StopFollowingObject(1);
}
