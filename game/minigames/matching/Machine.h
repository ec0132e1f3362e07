// The matching machine of the main room. Two adult pets in its two seats, the pods, create the egg of a new pet, if
// data/Recipes.json contains this pair and the player doesn't have the new pet yet. A matching that has started is
// saved, and continues when the player enters the room again.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/sound/Sounds.h"
#include "game/core/widgets/RoomButtons.h"
#include "game/minigames/matching/MatchingMachinePod.h"
#include "game/world/RoomThing.h"
#include "game/world/figures/MachineAnimations.h"

// What the machine displays about the pets in its pods.
enum class MachineResults { Waiting, Correct, Wrong };

class Machine : public Component, public IMatchingMachine, public IRoomThing {
public:
    static constexpr float MATCHING_TIME = 2;
    static constexpr float COOLDOWN_TIME = 2;  // minimum time between two eggs

    // The skeleton must have the slots "egg" and "rimLeft". Everything from "rimLeft" on is drawn in front of the pets.
    Needed<MatchingMachineAnimations> animList;
    std::string pressClip;  // animation of the start button; plays on its own track
    std::shared_ptr<MatchingHintData> hintData;
    Needed<MatchingMachinePod> pod1, pod2;
    Needed<PopupMatchingHint> matchingHint;
    Needed<SceneObject> startHint;  // a hand that taps the start button; shown when the machine can make an egg
    Ref<Particles> eggBurst;        // played where the new egg appears
    AUTHORED(Component, animList, pressClip, hintData, pod1, pod2, matchingHint, startHint, eggBurst)

    // Returns false if the pod is occupied.
    bool TryPutAnimalInPod(BaseAnimalBehaviour& pet, Pod pod);
    // Puts the pet into the pod if the pod is free. The pet may come from a toy or the other pod, but it isn't taken
    // out of another machine.
    void PutAnimalInPodIfPossible(BaseAnimalBehaviour& pet, Pod pod);
    // Starts the matching, or shows the hint bubble if the pets don't match.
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
    // Returns the pet that these parents create. Returns null if they create none, or if the player already has that
    // pet.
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
