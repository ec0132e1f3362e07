/*
 * Takes a pet through one stay in a pod: `Seat` holds it, `Lock` keeps it there while the machine
 * works, and `SendOff` starts the jump that ends in `Clear`. `use` records the stage, while
 * `guest` outlives `EquippedObject`, so the pod stays occupied until the landing.
 * `CheckIfAnimalShouldBeRemoved` has to be called to notice a pet that something else has taken.
 */
#include "game/minigames/matching/MatchingMachinePod.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/utility/MathHelper.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/Surroundings.h"

void MatchingMachinePod::OnTap() {
    if (matchingHint->State() == PopupState::Active) hintAnimal->NotifyMachineAboutClickedAnimal();
}

void MatchingMachinePod::Seat(BaseAnimalBehaviour& pet) {
    pet.PutInsidePod(this);
    pet.animController->Turn(facing);
    EquippedObject = &pet;
    guest = &pet;
    boxCol->SetOn(false);
    use = Use::Seated;
}

void MatchingMachinePod::Lock() {
    use = Use::Locked;
    guest->touchableCollider->SetOn(false);
    guest->UpdateTeleportStatus();
}

bool MatchingMachinePod::CheckIfAnimalShouldBeRemoved() {
    if (IsFree() || (guest && guest->IsInPod() && guest->Holder() == this)) return false;
    Clear();
    return true;
}

void MatchingMachinePod::Clear() {
    StopSequences();
    // Read before `use` changes, since `IsWorking` depends on it. A pet that was only seated gets
    // no teleport update.
    const bool wasWorking = IsWorking();
    use = Use::Free;
    EquippedObject = nullptr;
    boxCol->SetOn(true);
    if (const auto pet = std::exchange(guest, nullptr); pet && wasWorking) pet->UpdateTeleportStatus();
}

void MatchingMachinePod::SendOff() {
    if (!Animal()) return;
    use = Use::Leaving;
    EquippedObject = nullptr;
    Start(RemoveAnimalRoutine(guest));
}

Sequence MatchingMachinePod::RemoveAnimalRoutine(Ref<BaseAnimalBehaviour> pet) {
    constexpr float FLIGHT_TIME = 1, FLIGHT_HEIGHT = 1, FARTHEST = 2;
    Random& chance = Random::Shared();
    const Vector3 start = pet->Position();
    // The landing depth is kept between -3 and 0, so a start at z = 1.2 lands at 0. From x = 4,
    // the pet lands between 2 and 6.
    const float depth = std::clamp(start.z, -3.f, 0.f);
    const Vector3 end(start.x + chance.Float(-FARTHEST, FARTHEST), Surroundings::FloorHeight(depth), depth);
    // Checked after each wait, because the pet may vanish or change its holder in the meantime.
    // The routine then ends without touching it, and `CheckIfAnimalShouldBeRemoved` frees the pod.
    const auto isOurs = [&] { return pet && pet->Holder() == this; };

    // Keep holding the pet, so that no toy can catch it during the jump, but don't fix it to the pod any more.
    pet->TakeHold(*this, AnimalState::InPod, {.isSolid = false});
    pet->MachinePod = this;
    pet->PlayAnimation(Animations::ClickEmotions, true);
    co_await chance.Float(0.75f, 1.25f);
    if (!isOurs()) co_return;
    pet->animController->ResetTrack(AnimationTrack::Face);
    const EntryRef squat = pet->PlayAnimation(Animations::Squat, false);
    co_await (squat ? squat->Length() : 0);
    if (!isOurs()) co_return;
    pet->PlayAnimation(Animations::InTheAir, true);
    for (float way = 0; way < 1;) {
        co_await NextFrame();
        if (!isOurs()) co_return;
        way = std::min(1.f, way + Clock::DeltaTime() / FLIGHT_TIME);
        pet->SetPosition(MathHelper::Parabola(start, end, FLIGHT_HEIGHT, way));
    }
    pet->RemoveFromPod();
    Clear();
}
