// One of the two seats of the matching machine. A tap on it fetches the parent that the bubble shows above it.
#pragma once

#include "game/core/touch/ITappable.h"
#include "game/minigames/matching/PopupMatchingHint.h"
#include "game/pets/MachinePod.h"

class MatchingMachinePod : public MachinePod, public ITappable {
public:
    Needed<PopupMatchingHint> matchingHint;
    Needed<MergeHintAnimal> hintAnimal;
    Direction facing = Direction::Left;  // of who sits here
    AUTHORED(MachinePod, matchingHint, hintAnimal, facing)

    bool IsFree() const { return use == Use::Free; }
    void Seat(BaseAnimalBehaviour& pet);
    // From now until it has landed, nobody gets the pet.
    void Lock();
    // The pet cheers, jumps down and walks on. Only then is the seat free again.
    void SendOff();
    // Frees the seat if its pet has been taken away; true if so.
    bool CheckIfAnimalShouldBeRemoved();

    bool IsWorking() const override { return use == Use::Locked || use == Use::Leaving; }

protected:
    void OnTap() override;

private:
    enum class Use { Free, Seated, Locked, Leaving };

    Sequence RemoveAnimalRoutine(Ref<BaseAnimalBehaviour> pet);
    void Clear();

    Use use = Use::Free;
    Ref<BaseAnimalBehaviour> guest;  // also while it leaves
};
