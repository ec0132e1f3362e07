// A wardrobe that leads into an activity. Whoever is dropped on it, a pet or the fairy girl, shrinks and jumps in; the
// doors close, and a second later the activity begins with her. No finger counts meanwhile.
//
// templates/Wardrobe/Cupboard is its figure, in the colours of either activity.
#pragma once

#include "game/core/flow/Scenes.h"
#include "game/world/figures/MachineAnimations.h"
#include "game/world/toys/ToyBase.h"

class WardrobeToy : public ToyBase {
public:
    Needed<WardrobeAnimations> animList;
    AUTHORED(ToyBase, animList)

    void EndRemove() override;

protected:
    void OnCreate() override;
    void BeginEquip() override;
    void EndEquip() override;
    bool TakesOnlyPets() const override { return false; }

    Scenes activity = Scenes::DressUp;

private:
    void PlayDoors(WardrobeAnimation name, float speed);
    Sequence Leaving();

    SequenceHandle leaving;
    int shrinking = -1;
    bool holdsFingers = false;
};

class DressUpToy : public WardrobeToy {
public:
    AUTHORED(WardrobeToy)
};

class HairColoringToy : public WardrobeToy {
public:
    AUTHORED(WardrobeToy)

    HairColoringToy() { activity = Scenes::HairColoring; }
};
