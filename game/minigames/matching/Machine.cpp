/*
 * Lets two seated pets make an egg. A pet that lands in a pod leads to `DisplayResult`, which
 * judges the pair. `TryBeginMatching` then locks the pods and saves the parents, `OnUpdate` counts
 * the time, and `FinishMatchingSequence` spawns the child. Finished and abandoned work both end in
 * `EndWork`, which frees the pets and clears the saved flag. `matchingInProgress` and `result`
 * together decide what each frame still has to check.
 */
#include "game/minigames/matching/Machine.h"

#include "engine/system/Clock.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/SavedMatching.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/SkeletonUtils.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"

static constexpr SavedKey<int> MATCHING_COUNT{"MatchingCount"};

void Machine::OnStart() {
    constexpr float RIM_DEPTH = -0.2f;  // z offset of the pods' rims, which are drawn in front of the pets
    const auto& parts = animList->Skeleton()->SplitAt("rimLeft");
    if (!parts.empty()) parts.back()->SetLocalPosition({0, 0, RIM_DEPTH});
    Object()->SetY(Surroundings::FloorHeight(Object()->Position().z));
    matchingHint->AddPodHintCallback(this,
                                     [this](BaseAnimalBehaviour& pet, Pod pod) { PutAnimalInPodIfPossible(pet, pod); });
    matchingHint->Init(hintData->hintData);
    AnimalController::OnEggSpawned->Add(this, &Machine::OnFamilyChanged);
    if (SavedMatching::IS_ACTIVE()) Resume();
    SetMachineIdleAnim();
}

void Machine::OnUpdate() {
    cooldownTimer = std::max(0.f, cooldownTimer - Clock::DeltaTime());
    // Must come first, so that the pair is judged by who is seated now.
    CheckSeats();
    // Without work, only a pair shown as correct can become outdated here. Other results change
    // when a seat does.
    if (!matchingInProgress && result != MachineResults::Correct) return;

    // Check the pair in every frame: a parent may have left its seat, or the player may have got the new pet in another
    // way.
    const UnicornSpawnData* child = ChildOfSeated();
    // The work stops without an egg, whereas a pair that was only waiting for the button is shown
    // as wrong.
    if (!child && matchingInProgress) return EndWork();
    if (!child) {
        SetResultWrong();
        return matchingHint->Hide(false);
    }
    if (!matchingInProgress) return;
    workingTimer += Clock::DeltaTime();
    // If the cooldown outlasts the work, the timer runs on and the egg appears in the first frame
    // without cooldown.
    if (workingTimer >= MATCHING_TIME && cooldownTimer <= 0) FinishMatchingSequence(child->unicornType);
}

void Machine::OnFamilyChanged() {
    // `FinishMatchingSequence` spawns its egg while this flag is still set, so an event raised
    // during that call changes nothing here.
    if (matchingInProgress) return;
    matchingHint->TryShowOrUpdateHint(true);
    if (!AreBothPodsEquipped()) SetMachineIdleAnim();
}

// --- Pets in the pods

void Machine::CheckSeats() {
    for (const Pod pod : {Pod::First, Pod::Second})
        if (SeatOf(pod).CheckIfAnimalShouldBeRemoved()) DisplayResult();
}

bool Machine::TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) {
    // The pod that was hit decides: if it is occupied, the drop fails and the other pod isn't
    // tried.
    for (const Pod pod : {Pod::First, Pod::Second})
        if (&hit == SeatOf(pod).boxCol->Object()) return TryPutAnimalInPod(pet, pod);
    return false;
}

bool Machine::TryPutAnimalInPod(BaseAnimalBehaviour& pet, Pod pod) {
    if (!SeatOf(pod).IsFree()) return false;
    // Seat the pet before judging, because `DisplayResult` looks at both pods.
    SeatOf(pod).Seat(pet);
    DisplayResult();
    PlayHere(Sounds::AnimalDrop);
    return true;
}

void Machine::PutAnimalInPodIfPossible(BaseAnimalBehaviour& pet, Pod pod) {
    // A pet in another machine's pod stays there. One in a pod of this machine passes the test.
    const bool sitsElsewhere = pet.MachinePod && !pet.MachinePod->Object()->IsUnder(Object());
    if (!sitsElsewhere) TryPutAnimalInPod(pet, pod);
}

bool Machine::IsInAWorkingMachine(UnicornTypes type) const {
    const auto sitsIn = [type](const MachinePod& pod) { return pod.Animal() && pod.Animal()->Type() == type; };
    return matchingInProgress && (sitsIn(*pod1) || sitsIn(*pod2));
}

// Returns null if a pet is missing, the two don't match, or the player already has the child. The
// last case is why a pair that was correct can stop being so while it sits here.
const UnicornSpawnData* Machine::ChildOf(const BaseAnimalBehaviour* first, const BaseAnimalBehaviour* second) const {
    const UnicornSpawnData* child = first && second ? hintData->TryMatch(first->Type(), second->Type()) : nullptr;
    return child && !PlayerDataManager::AnimalExists(child->unicornType) ? child : nullptr;
}

// --- Matching

void Machine::TryBeginMatching() {
    constexpr int BUTTON_TRACK = 1;
    // Plays before any check, so the button responds even if no work begins.
    animList->PlayAnimation(pressClip, false, BUTTON_TRACK);
    if (matchingInProgress) return;
    CheckSeats();  // the player may have lifted a pet with another finger in the same frame
    if (!ChildOfSeated()) return matchingHint->TryShowOrUpdateHint(false);
    BeginWork();
    Play(MachineAnimation::Processing);
    PlayHere(Sounds::MachineClick);
    PlayHere(Sounds::MachineWorking);
    // `OnStart` reads only the flag, and `Resume` then needs both ids to find the same parents.
    // Set all three together.
    SavedMatching::FIRST_PARENT.Set(pod1->Animal()->Data().id);
    SavedMatching::SECOND_PARENT.Set(pod2->Animal()->Data().id);
    SavedMatching::IS_ACTIVE.Set(true);
    SavedData::SaveSoon();
}

// If the game was closed while two pets were making an egg, puts them back into the machine. Gives up if a pet is
// missing or the egg already exists.
void Machine::Resume() {
    BaseAnimalBehaviour* first = AnimalController::FindAnimalByID(SavedMatching::FIRST_PARENT());
    BaseAnimalBehaviour* second = AnimalController::FindAnimalByID(SavedMatching::SECOND_PARENT());
    // `ChildOf` accepts null, so this one check also guards the dereferences below.
    if (!ChildOf(first, second)) return SavedMatching::IS_ACTIVE.Set(false);
    TryPutAnimalInPod(*first, Pod::First);
    TryPutAnimalInPod(*second, Pod::Second);
    // The elapsed time isn't saved, so the work starts again from zero.
    BeginWork();
}

void Machine::BeginWork() {
    matchingInProgress = true;
    workingTimer = 0;
    // Replaces `Correct`. Otherwise `OnUpdate` would go on checking after `EndWork` and could show
    // the emptied pods as a wrong pair.
    result = MachineResults::Waiting;
    pod1->Lock();
    pod2->Lock();
    matchingHint->Hide(false);
}

void Machine::FinishMatchingSequence(UnicornTypes child) {
    cooldownTimer = COOLDOWN_TIME;
    matchingHint->BeginCoolDown();
    AnalyticsTracker::TrackCustom("Used Matching Machine", NameOf(child));
    const Vector3 nest = AnimalController::GetSpecialSpawnPosition(-1);
    AnimalController::SpawnAnimal(child, true);
    ParticlesPlayer::PlayParticlesSimple(eggBurst, nest + Vector3(0, 1, -1));
    EndWork();
    // Clamping before the addition repairs a negative count and prevents overflow: -5 becomes 1, 7
    // becomes 8, and `INT32_MAX` stays as it is.
    MATCHING_COUNT.Set(std::clamp(MATCHING_COUNT(), 0, INT32_MAX - 1) + 1);
}

void Machine::EndWork() {
    pod1->SendOff();
    pod2->SendOff();
    matchingInProgress = false;
    // Without this, the next start would try to resume work that has already ended.
    SavedMatching::IS_ACTIVE.Set(false);
    SetMachineIdleAnim();
}

// --- The machine's display

void Machine::DisplayResult() {
    // One pet alone is neither right nor wrong, so the machine returns to idle without a sound.
    if (!AreBothPodsEquipped()) {
        result = MachineResults::Waiting;
        return SetMachineIdleAnim();
    }
    const UnicornSpawnData* child = ChildOfSeated();
    child ? SetResultCorrect(*child) : SetResultWrong();
}

void Machine::SetResultCorrect(const UnicornSpawnData& child) {
    result = MachineResults::Correct;
    ShowEgg(&child);
    Play(MachineAnimation::Correct);
    PlayHere(Sounds::MachineApprove);
    matchingHint->Hide(false);
}

void Machine::SetResultWrong() {
    result = MachineResults::Wrong;
    ShowEgg(nullptr);
    Play(MachineAnimation::Wrong);
    PlayHere(Sounds::MachineNegative);
    // Runs after the wrong-pair animation and only upgrades an optional hint; popups of other
    // types are left alone.
    if (matchingHint->Type() == PopupType::OptionalHint) matchingHint->TryShowHint();
}

// Shows a question mark if only one more adult pet is needed to make a new egg.
void Machine::SetMachineIdleAnim() {
    const bool wonders = !matchingHint->CanMatch() && matchingHint->CanMatchOptional();
    Play(wonders ? MachineAnimation::IdleQuestionMark : MachineAnimation::Idle);
    ShowEgg(nullptr);
}

void Machine::Play(MachineAnimation animation) {
    animList->PlayAnimation(animation, true);
    // The machine's looping animations all start here, so the start hint disappears as soon as the
    // pair is no longer shown as correct.
    startHint->SetShown(animation == MachineAnimation::Correct);
}

void Machine::ShowEgg(const UnicornSpawnData* child) {
    Figure& figure = *animList->Skeleton();
    figure.Pose().SetDrawing(figure.Data().Slot("egg"), child ? "eggTemplate" : "");
    // The child's own egg goes into the slot after the template has been set there, and `Refresh`
    // comes last, after both changes.
    if (child) SkeletonUtils::ShowInSlot(figure, "egg", child->Egg());
    figure.Refresh();
}

void Machine::PlayHere(Sounds sound) const {
    SoundController::PlaySound(sound, {.x = Object()->Position().x});
}
