// One of the two seats of the matching machine. Above each seat, the hint bubble shows a pet that fits. Tapping the
// seat calls this pet.
#pragma once

#include "game/core/touch/ITappable.h"
#include "game/minigames/matching/PopupMatchingHint.h"
#include "game/pets/MachinePod.h"

class MatchingMachinePod : public MachinePod, public ITappable {
public:
    Needed<PopupMatchingHint> matchingHint;
    Needed<MergeHintAnimal> hintAnimal;
    Direction facing = Direction::Left;  // direction in which the pet in this pod looks
    AUTHORED(MachinePod, matchingHint, hintAnimal, facing)

    bool IsFree() const { return use == Use::Free; }
    void Seat(BaseAnimalBehaviour& pet);
    // From now on, the player can't pick up the pet until it has left the pod.
    void Lock();
    // Lets the pet cheer and jump down. The pod is free again when the pet has landed.
    void SendOff();
    // Frees the pod and returns true if its pet has been taken out.
    bool CheckIfAnimalShouldBeRemoved();

    bool IsWorking() const override { return use == Use::Locked || use == Use::Leaving; }

protected:
    void OnTap() override;

private:
    enum class Use { Free, Seated, Locked, Leaving };

    Sequence RemoveAnimalRoutine(Ref<BaseAnimalBehaviour> pet);
    void Clear();

    Use use = Use::Free;
    Ref<BaseAnimalBehaviour> guest;  // the pet in this pod; set until it has jumped down and landed
};
