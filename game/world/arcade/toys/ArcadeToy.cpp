#include "game/world/arcade/toys/ArcadeToy.h"

#include "engine/system/Clock.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/RoomRestrictions.h"

void ArcadeToy::SetLocked() {
    ToyBase::SetLocked();
    if (hoverFeedback) hoverFeedback->canHover = true;
}

// Also returns true for a locked toy. Otherwise a pet that is dropped on the locked air hockey table would be offered
// to the table's second seat, too.
bool ArcadeToy::TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) {
    const bool meetsLock = State() == ToyState::Locked && hoverFeedback && hoverFeedback->Object() == &hit;
    return ToyBase::TakeDropped(pet, hit) || meetsLock;
}

void ArcadeToy::BeginEquip() {
    ToyBase::BeginEquip();
    Rider()->sphereCollider->SetOn(false);
}

bool ArcadeToy::HasLongLegs(const BaseAnimalBehaviour& pet) {
    return AnimalData::GetUnicornCategoryFromUnicornType(pet.Type()) != UnicornCategory::Small;
}

// --- Machines

void ArcadeMachine::OnStart() {
    Object()->SetY(RoomRestrictions::GetYFromZ(Object()->Position().z));
    PlayIdle();
}

void ArcadeMachine::EndEquip() {
    ToyBase::EndEquip();
    KeepRiderStill(toySnapPosition);
    Rider()->animController->ResetAllMainTracks();
    StartShow();
}

void ArcadeMachine::EquippedUpdate() {
    constexpr float TOLERANCE = 0.1f;  // seconds by which the pet's animation may lag behind the toy's
    SeatHolder();
    actTime += Clock::DeltaTime();
    if (act && act->Time() < actTime - TOLERANCE) act->SetTime(actTime);
}

void ArcadeMachine::Act(Animations part, bool loop, Direction direction) {
    act = Rider()->PlayAnimation(part, loop, direction);
    actTime = 0;
}

void ArcadeMachine::PlaySfx(const std::shared_ptr<SoundClip>& clip, float volume) {
    audioSource = SoundController::PlaySound(clip, {.volume = volume, .x = Object()->Position().x});
}

void ArcadeMachine::ReleaseInPlace() {
    if (State() == ToyState::Empty || State() == ToyState::Locked) return;
    audioSource.Stop();
    PlayIdle();
    ToyBase::BeginRemove();
    ToyBase::EndRemove();
}
