// The matching machine of the main room. Two grown pets in its pods make the egg of a third that the player lacks, if
// they are a pair of data/Recipes.json. A matching that has begun is saved, and goes on when the room is entered again.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/sound/Sounds.h"
#include "game/core/widgets/RoomButtons.h"
#include "game/minigames/matching/MatchingMachinePod.h"
#include "game/world/RoomThing.h"
#include "game/world/figures/MachineAnimations.h"

// What the machine thinks of the seated pair.
enum class MachineResults { Waiting, Correct, Wrong };

class Machine : public Component, public IMatchingMachine, public IRoomThing {
public:
    static constexpr float MATCHING_TIME = 2;
    static constexpr float COOLDOWN_TIME = 2;  // from one egg to the next, at least

    // Its figure has the slots "egg" and "rimLeft", from which on all is drawn before the pets.
    Needed<MatchingMachineAnimations> animList;
    std::string pressClip;  // of the start button, beside whatever else plays
    std::shared_ptr<MatchingHintData> hintData;
    Needed<MatchingMachinePod> pod1, pod2;
    Needed<PopupMatchingHint> matchingHint;
    Needed<SceneObject> startHint;  // shown while the button would begin a matching
    Ref<Particles> eggBurst;        // where the new egg appears
    AUTHORED(Component, animList, pressClip, hintData, pod1, pod2, matchingHint, startHint, eggBurst)

    // False if that seat is taken.
    bool TryPutAnimalInPod(BaseAnimalBehaviour& pet, Pod pod);
    // Also out of a toy or the other seat, but not out of another machine.
    void PutAnimalInPodIfPossible(BaseAnimalBehaviour& pet, Pod pod);
    // Without a right pair, the bubble tells of one.
    void TryBeginMatching() override;

    MachineResults Result() const { return result; }
    bool MatchingInProgress() const { return matchingInProgress; }
    bool AreBothPodsEquipped() const { return pod1->Animal() && pod2->Animal(); }
    bool IsInAWorkingMachine(UnicornTypes type) const;

    ThingKind Kind() const override { return ThingKind::MatchingMachine; }
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;
    void OnPetGrownUp(BaseAnimalBehaviour&) override { OnFamilyChanged(); }

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    MatchingMachinePod& SeatOf(Pod pod) const { return pod == Pod::First ? *pod1 : *pod2; }
    // None unless the two would make a pet that the player lacks.
    const UnicornSpawnData* ChildOf(const BaseAnimalBehaviour* first, const BaseAnimalBehaviour* second) const;
    const UnicornSpawnData* ChildOfSeated() const { return ChildOf(pod1->Animal(), pod2->Animal()); }
    void CheckSeats();
    void OnFamilyChanged();

    void Resume();
    void BeginWork();
    void FinishMatchingSequence(UnicornTypes child);
    void EndWork();

    void DisplayResult();
    void SetResultCorrect(const UnicornSpawnData& child);
    void SetResultWrong();
    void SetMachineIdleAnim();
    void Play(MachineAnimation animation);
    void ShowEgg(const UnicornSpawnData* child);
    void PlayHere(Sounds sound) const;

    MachineResults result = MachineResults::Waiting;
    bool matchingInProgress = false;
    float workingTimer = 0, cooldownTimer = 0;
};
