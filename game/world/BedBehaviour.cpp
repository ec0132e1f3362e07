#include "game/world/BedBehaviour.h"

#include "engine/system/Clock.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalController.h"
#include "game/world/Collideable.h"
#include "game/world/RoomRestrictions.h"

static constexpr float BED_COOL_DOWN = 60;
static constexpr double LONGEST_SLEEP = 3600;  // in seconds; a longer saved sleep is an error

int BedBehaviour::GetSleepTime() {
    const int pets = AnimalController::TotalAnimalCount();
    return std::max(10, pets * pets / 10 * 10 + 10);
}

// The first `*` is the number of the seat, and the second one is the bed's `bedType`.
static constexpr SavedKey<UnicornTypes> SLEEPERS{"BedSeat*Animal*"};

void BedBehaviour::OnCreate() {
    seats.resize(timers.size());
}

// If the player leaves the room while a pet is still jumping into bed, the pet must not be saved as sleeping.
void BedBehaviour::OnDestroy() {
    for (int i = 0; i < int(seats.size()); i++)
        if (seats[i].petType && !PlayerDataManager::GetBedSeatActive(i, bedType))
            PlayerDataManager::RemoveSleepingZumble(*seats[i].petType);
}

// Where the pet lands when it gets up: on the floor in front of its own seat, so that two pets that wake at the same
// time don't collide.
Vector3 BedBehaviour::ExitOf(int seat) const {
    const float z = Object()->Position().z - 5;
    return {animalPositions[seat]->Position().x, RoomRestrictions::GetYFromZ(z), z};
}

// --- Restoring the pets that were asleep when the player left the room

std::vector<UnicornTypes> BedBehaviour::SavedSleepers() const {
    std::vector<UnicornTypes> pets;
    for (int i = 0; i < int(timers.size()); i++)
        if (PlayerDataManager::GetBedSeatActive(i, bedType)) pets.push_back(SLEEPERS[i][bedType]());
    return pets;
}

void BedBehaviour::OnStart() {
    isInitialized = true;
    for (int i = 0; i < int(seats.size()); i++) RestoreSeat(i);
    TryEnableHoverFeedback();
}

void BedBehaviour::RestoreSeat(int seat) {
    timers[seat]->Hide();
    if (!PlayerDataManager::GetBedSeatActive(seat, bedType)) return;
    PlayerDataManager::TryFixBedDate(seat, bedType, GetSleepTime());
    const UnicornTypes type = SLEEPERS[seat][bedType]();
    auto* pet = AnimalController::FindAnimalByType(type);
    if (pet && Resume(seat, *pet)) return;
    // The pet gets up. Its saved position is still in the bed, so put it on the floor next to the bed.
    if (pet && !pet->Holder()) pet->SetPosition(ExitOf(seat));
    PlayerDataManager::RemoveSleepingZumble(type);
    PlayerDataManager::SetBedSeatActive(seat, bedType, false);
}

// Lets the pet continue its saved sleep. Returns false, so that the pet gets up, if the sleep is over, if the saved
// times are impossible because the device's clock was changed, or if something else controls the pet.
bool BedBehaviour::Resume(int seat, BaseAnimalBehaviour& pet) {
    const DateTime start = PlayerDataManager::GetBedSeatStartTime(seat, bedType);
    const DateTime end = PlayerDataManager::GetBedSeatEndTime(seat, bedType), now = Clock::Now();
    if (now > end || now < start || end - start > LONGEST_SLEEP) {
        pet.coolDownTimer->StartTimer(Object(), BED_COOL_DOWN);
        return false;
    }
    if (pet.State() == AnimalState::ManualControl || !BeginEquip(seat, pet, true, true)) return false;
    PlayerDataManager::AddSleepingZumble(pet.Type(), end);
    timers[seat]->SetTime(end, start);
    timers[seat]->Show();
    pet.SetPosition(animalPositions[seat]->Position());
    LieDown(seat);
    return true;
}

// --- Going to bed

bool BedBehaviour::TakeIn(BaseAnimalBehaviour* pet, bool isDropped) {
    for (int i = 0; i < int(seats.size()); i++)
        if (IsSeatEmpty(i)) return BeginEquip(i, *pet, isDropped, false);
    return false;
}

bool BedBehaviour::TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) {
    const auto* marked = hit.Get<Collideable>();
    return ((marked && marked->bed == this) || hit.GetInParents<BedBehaviour>() == this) && TakeIn(&pet, true);
}

void BedBehaviour::OnTriggerEnter(const Contact& contact) {
    auto* pet = contact.other.Object()->Get<BaseAnimalBehaviour>();
    if (isInitialized && pet && pet->CanWanderIn()) TakeIn(pet, false);
}

bool BedBehaviour::BeginEquip(int seat, BaseAnimalBehaviour& pet, bool isDropped, bool isRestored) {
    if (!pet.CanInteract() || !pet.CanUseObject(Object()) || pet.Holder()) return false;
    pet.InitBedSeatData(seat, true, !isDropped);
    seats[seat].pet = &pet;
    seats[seat].petType = pet.Type();
    seats[seat].startPos = pet.Position();
    pet.TakeHold(*this, AnimalState::InBed, {.isSolid = false});
    pet.animController->SetTrackSpeed(AnimationTrack::Body, 2);
    if (isDropped && !isRestored) pet.EquipWithForce(Direction::Neutral);
    pet.animalBedState = isRestored ? AnimalBedState::Equipped : AnimalBedState::Equipping;
    PlayerDataManager::AddSleepingZumble(pet.Type(), Clock::Now() + GetSleepTime());
    pet.UpdateTeleportStatus();
    return true;
}

void BedBehaviour::LieDown(int seat) {
    BaseAnimalBehaviour& pet = *seats[seat].pet;
    pet.PlayAnimation(Animations::Lay, true, Direction::Left);  // the pillows are on the left
    pet.PlayAnimation(Animations::EyesClose, true);
    pet.Sleep();
    seats[seat].snoring = SoundController::PlayLoopSound(Sounds::AnimalSleeping, {.x = pet.Position().x});
}

void BedBehaviour::FinalizeEquip(int seat) {
    const DateTime now = Clock::Now(), end = now + GetSleepTime();
    PlayerDataManager::SetBedSeatActive(seat, bedType, true);
    SLEEPERS[seat][bedType].Set(seats[seat].pet->Type());
    PlayerDataManager::SetBedSeatStartTime(seat, bedType, now);
    PlayerDataManager::SetBedSeatEndTime(seat, bedType, end);
    PlayerDataManager::AddSleepingZumble(seats[seat].pet->Type(), end);
    timers[seat]->SetTime(end, now);
    timers[seat]->Show();
    TryEnableHoverFeedback();
}

// --- Each frame

void BedBehaviour::OnUpdate() {
    for (int i = 0; i < int(seats.size()); i++)
        if (seats[i].pet)
            UpdateSeat(i);
        else if (seats[i].petType)
            Vacate(i);
}

void BedBehaviour::UpdateSeat(int seat) {
    BaseAnimalBehaviour& pet = *seats[seat].pet;
    const Vector3 position = animalPositions[seat]->Position();
    if (pet.animalBedState == AnimalBedState::Equipping) {
        pet.PerformJumpUpdate(seats[seat].startPos, position, [this, seat, &pet] {
            pet.animalBedState = AnimalBedState::Equipped;
            LieDown(seat);
            FinalizeEquip(seat);
        });
    } else if (pet.animalBedState == AnimalBedState::Equipped) {
        if (timers[seat]->IsDone()) BeginRemove(seat);
    } else if (pet.animalBedState == AnimalBedState::Removing) {
        pet.PerformJumpUpdate(position, ExitOf(seat), [this, seat] { FinalizeRemove(seat); });
    }
}

// --- Getting up

void BedBehaviour::BeginRemove(int seat) {
    BaseAnimalBehaviour& pet = *seats[seat].pet;
    timers[seat]->Hide();
    pet.PlayAnimation(Animations::Neutral, true);
    pet.animalBedState = AnimalBedState::Removing;
    PlayerDataManager::RemoveSleepingZumble(pet.Type());
    SoundController::StopLoopSound(seats[seat].snoring);
}

void BedBehaviour::FinalizeRemove(int seat) {
    BaseAnimalBehaviour& pet = *seats[seat].pet;
    Vacate(seat);
    pet.coolDownTimer->StartTimer(Object(), BED_COOL_DOWN);
    pet.GiveBack();
    pet.UpdateTeleportStatus();
}

void BedBehaviour::LetGo(BaseAnimalBehaviour& pet) {
    for (int i = 0; i < int(seats.size()); i++) {
        if (seats[i].pet != &pet) continue;
        BeginRemove(i);
        FinalizeRemove(i);
    }
}

void BedBehaviour::Vacate(int seat) {
    SoundController::StopLoopSound(seats[seat].snoring);
    PlayerDataManager::RemoveSleepingZumble(*seats[seat].petType);
    seats[seat] = {};
    timers[seat]->Hide();
    PlayerDataManager::SetBedSeatActive(seat, bedType, false);
    TryEnableHoverFeedback();
}

void BedBehaviour::TryEnableHoverFeedback() {
    if (hoverFeedback)
        hoverFeedback->canHover = std::ranges::none_of(seats, [](const Seat& seat) { return seat.pet != nullptr; });
}
