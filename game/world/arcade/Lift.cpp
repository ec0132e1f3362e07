/*
 * Takes pets away and brings them in, while the derived classes supply the animations. A leaving
 * pet passes from BeginTransition through the jump in OnUpdate to Depart, which seats it and
 * starts Departing. An arriving pet is seated by BeginArrival and put off the platform by StepOff.
 * Animal() only refers to the leaving pet, and LetGo uses this to tell the two apart.
 */
#include "game/world/arcade/Lift.h"

#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

static constexpr std::string_view FIRST_FRONT_SLOT = "doorLeft";
static constexpr float FRONT_DEPTH = -0.5f;

void Lift::OnCreate() {
    RoomEntrance::OnCreate();
    animations->Skeleton()->SplitAt(FIRST_FRONT_SLOT).back()->SetLocalPosition({0, 0, FRONT_DEPTH});
}

void Lift::OnUpdate() {
    // While the lift is busy, the jump does not advance and the hover state stays as it is. After
    // Depart, isEquipped keeps the jump from running again.
    if (!IsUnlocked() || isEquipped || IsBusy()) return;
    BaseAnimalBehaviour* pet = Animal();
    SetHovering(pet || isPointerDown || HoverFeedback::IsHeldOver(*Object(), hoverTarget));
    if (pet) pet->PerformJumpUpdate(pet->Position(), zumbleBone->Position(), [this, pet] { Depart(*pet); });
}

void Lift::SetHovering(bool hovering) {
    if (std::exchange(isHovering, hovering) != hovering) OnHoverChanged(hovering);
}

// --- Leaving

void Lift::BeginTransition(BaseAnimalBehaviour& pet) {
    if (!IsOpenAndFree()) return;
    SetAnimal(&pet);
    pet.TakeHold(*this, AnimalState::TeleportingToRoom, {.isSolid = false});
    if (const auto selection = pet.BeginTeleportingToRoom(targetRoom)) SelectEntranceAnimal(*selection);
    pet.EquipWithForce(Direction::Neutral);
}

void Lift::Depart(BaseAnimalBehaviour& pet) {
    isEquipped = true;
    pet.TakeHold(*this, AnimalState::TeleportingToRoom, {.isSolid = false, .seat = zumbleBone});
    pet.animController->ResetAllMainTracks();
    SetMasked(pet, true);
    departure = Start(Departing(&pet));
}

// --- Arriving

void Lift::BeginArrival(BaseAnimalBehaviour& pet, Sequence arriving) {
    pet.TakeManualControl();
    pet.TakeHold(*this, AnimalState::ManualControl, {.isSolid = false, .seat = zumbleBone});
    pet.mindBubble->Hide();
    pet.animController->ResetAllMainTracks();
    SetMasked(pet, true);
    arrival = Start(std::move(arriving));
}

void Lift::StepOff(BaseAnimalBehaviour& pet) {
    SetMasked(pet, false);
    // The lift remains the pet's holder, but without a seat, so the pet no longer rides on
    // zumbleBone.
    pet.TakeHold(*this, AnimalState::ManualControl, {.isSolid = false});
}

// --- Releasing and masking pets

void Lift::LetGo(BaseAnimalBehaviour& pet) {
    // Both values are needed before isEquipped is cleared below. A pet that is still jumping gives
    // wasLeaving = true and wasRiding = false: mask and animation are then left alone, since an
    // arriving pet may be using them. An arriving pet always counts as riding.
    const bool wasLeaving = &pet == Animal(), wasRiding = !wasLeaving || isEquipped;
    (wasLeaving ? departure : arrival).Stop();
    if (wasLeaving) {
        SetAnimal(nullptr);
        ClearSelectedAnimal();
        isEquipped = false;
    }
    if (wasRiding) {
        SetMasked(pet, false);
        PlayIdle();
    }
    Tween::Cancel(pet.Object());
    pet.EndManualControl();
}

// Makes the pet, with its shadow and particles, visible only inside the lift's mask, or everywhere again.
void Lift::SetMasked(BaseAnimalBehaviour& pet, bool masked) {
    maskObject->SetShown(masked);
    for (Renderer* part : pet.Object()->GetAllInChildren<Renderer>(true))
        part->SetMask(masked ? MaskMode::InsideMasks : MaskMode::Always);
}

Voice Lift::PlayHere(const std::shared_ptr<SoundClip>& sound) const {
    return SoundController::PlaySound(sound, {.x = Object()->Position().x});
}
