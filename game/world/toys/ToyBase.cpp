/*
 * Moves one rider through a ride by changing `state`. EquipToy checks and stores the rider,
 * OnUpdate acts on the current state, and the jump callbacks call EndEquip and EndRemove.
 * equippedObject holds the rider of either kind, animal the same rider if it is a pet, and Vacate
 * clears both. Overrides of BeginRemove and EndRemove must cope with a null Rider(), because they
 * also run when the rider has disappeared.
 */
#include "game/world/toys/ToyBase.h"

#include "engine/system/Clock.h"
#include "game/dance/floor/room/ForceDance.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/Collideable.h"
#include "game/world/ParticlesDatabase.h"
#include "game/world/RoomRestrictions.h"

static void SetHover(const Ref<HoverFeedback>& feedback, bool on) {
    if (feedback) feedback->canHover = on;
}
// Switches the toy's touch shape on or off. Without this shape, no pet can be dropped on the toy.
static void SetFound(const Ref<HoverFeedback>& feedback, bool on) {
    if (feedback && feedback->Shape()) feedback->Shape()->SetOn(on);
}

bool ToyBase::EquipToy(IEquipableToToy* holder) {
    if (state == ToyState::Locked) {
        OnTryEquipLockedToy();
        return false;
    }
    if (state != ToyState::Empty || !holder) return false;
    auto* pet = dynamic_cast<BaseAnimalBehaviour*>(holder);
    if (!pet && TakesOnlyPets()) return false;
    if (!holder->CanEquip() || !holder->CanUseObject(this)) return false;
    equippedObject = holder;
    animal = pet;
    equipType = holder->CanEquipWithForce() ? EquipType::Force : EquipType::Auto;
    holder->UseToy(this);
    BeginEquip();
    return true;
}

bool ToyBase::TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) {
    const auto* marked = hit.Get<Collideable>();
    // The object belongs to this toy if its Collideable names the toy, or if this is the toy found
    // among its parents. Otherwise EquipToy isn't called.
    return ((marked && marked->toy == this) || hit.GetInParents<ToyBase>() == this) && EquipToy(&pet);
}

void ToyBase::BeginEquip() {
    equipedTimer = 0;
    beginPos = Holder()->Position();
    // The rider may start in the air or too near or deep, so its landing place is moved onto the
    // floor: a z of 3 becomes 1.5, with the y that belongs to 1.5.
    beginPos.z = std::clamp(beginPos.z, -4.f, 1.5f);
    beginPos.y = RoomRestrictions::GetYFromZ(beginPos.z);
    Holder()->BeginEquipToy();
    if (equipType == EquipType::Force) Holder()->EquipWithForce(InTheAirDirection());
    state = ToyState::Equipping;
    SetHover(hoverFeedback, false);
}

void ToyBase::OnUpdate() {
    if (!Holder()) {
        if (state != ToyState::Empty && state != ToyState::Locked) EndRideAtOnce();  // the rider has disappeared
        return;
    }
    const Vector3 start = Holder()->Position();
    if (state == ToyState::Equipping) {
        Holder()->PerformJumpUpdate(start, toySnapPosition->Position(), [this] {
            JumpEnded();
            EndEquip();
        });
    } else if (state == ToyState::Equipped) {
        EquippedUpdate();
    } else if (state == ToyState::Removing) {
        Holder()->PerformJumpUpdate(start, beginPos, [this] { EndRemove(); });
    }
}

void ToyBase::EndEquip() {
    SetFound(hoverFeedback, false);
    Holder()->EndEquipToy();
    state = ToyState::Equipped;
}

void ToyBase::SeatHolder() {
    Holder()->SetPosition(toySnapPosition->Position());
    Holder()->SetRotation(toySnapPosition->Rotation());
    // Stop the pet's body, or it would move on in the next physics step and push against the toy.
    if (animal) animal->rigidBody->SetVelocity(Vector3(0));
}

void ToyBase::KeepRiderStill(SceneObject* seat) {
    if (animal) animal->TakeHold(*this, AnimalState::InToy, {.isSolid = !seat, .seat = seat});
}

// An override that doesn't call this must end the ride itself, since timeInToy is checked here.
void ToyBase::EquippedUpdate() {
    SeatHolder();
    equipedTimer += Clock::DeltaTime();
    if (equipedTimer < timeInToy) return;
    equipedTimer = 0;
    BeginRemove();
}

void ToyBase::SetRaised(bool raised) {
    // A repeated call changes nothing, so BeginRemove and Vacate can both lower the pet.
    if (std::exchange(isRaised, raised) == raised || !animal) return;
    SceneObject* figure = animal->animController->Object();
    Vector3 position = figure->LocalPosition();  // keep z, which sorts overlapping pets
    // The figure goes down as far as the pet goes up, so it stays in place on screen. The division
    // undoes the pet's scale: at 0.5, -0.6 becomes -1.2.
    position.y = raised ? -BODY_MIDDLE / animal->Object()->Scale().y : 0;
    figure->SetLocalPosition(position);
    animal->SetPosition(animal->Position() + Vector3(0, raised ? BODY_MIDDLE : -BODY_MIDDLE, 0));
    animal->Object()->SetAngles(Vector3(0));
}

void ToyBase::BeginRemove() {
    // A rider that is still jumping in turns back from where it is; a second call is ignored.
    if (!Holder() || state == ToyState::Removing) return;
    SetRaised(false);
    Holder()->BeginRemove();
    state = ToyState::Removing;
}

void ToyBase::EndRemove() {
    // Vacate would set the state to Empty and so unlock the toy.
    if (state == ToyState::Locked) return;
    // Kept because Vacate clears it. The toy is already free when the rider is told.
    IEquipableToToy* holder = Holder();
    Vacate();
    if (holder) holder->EndRemove(Object());
}

BaseAnimalBehaviour* ToyBase::DropRider() {
    BaseAnimalBehaviour* pet = animal;
    // Only a pet that has reached the toy can fall from it. Otherwise, just end the ride.
    if (!pet || state != ToyState::Equipped) {
        // Names the base class, so that a derived EndRemove can call DropRider without being
        // entered again.
        ToyBase::EndRemove();
        return nullptr;
    }
    Vacate();
    pet->SetState(AnimalState::MidAir);
    pet->EnableRagdoll();
    pet->coolDownTimer->StartTimer(Object());
    return pet;
}

void ToyBase::Vacate() {
    // Must come before `animal` is cleared, or the pet's figure would stay lowered.
    SetRaised(false);
    state = ToyState::Empty;
    SetFound(hoverFeedback, true);
    SetHover(hoverFeedback, true);
    equippedObject = nullptr;
    animal = nullptr;
}

void ToyBase::EndRideAtOnce() {
    BeginRemove();
    EndRemove();
}

bool ToyBase::OnRiderSwiped() {
    if (forceRemoveAllowed) BeginRemove();
    return forceRemoveAllowed;
}

void ToyBase::SetLocked() {
    // The touch shape isn't switched off here, so a pet can still be dropped on the toy, and
    // EquipToy then raises OnTryEquipLockedToy.
    state = ToyState::Locked;
    SetHover(hoverFeedback, false);
}

void ToyBase::Unlock(bool) {
    state = ToyState::Empty;
    SetHover(hoverFeedback, true);
}

void ToyBase::OnTouch(const TouchRef&) {
    if (Holder())
        ParticlesDatabase::PlayParticlesAt(ParticlesType::PickupStars, Holder()->Position() + Vector3(0, 0.6f, 0));
}

void ToyBase::TrySelfEquip(const Contact& contact) {
    // The state is checked before EquipToy, so that walking into a locked toy doesn't raise
    // OnTryEquipLockedToy.
    if (state != ToyState::Empty || !canSelfEquip || ForceDance::IsForceDanceWorking()) return;
    auto* pet = contact.other.Object()->Get<BaseAnimalBehaviour>();
    if (pet && pet->CanWanderIn()) EquipToy(pet);
}
