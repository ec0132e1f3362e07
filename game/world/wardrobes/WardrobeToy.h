// A wardrobe that leads to an activity. A pet or the fairy girl that is dropped on it shrinks and jumps in, the doors
// close, and a second later the activity begins. Until then, touches are disabled.
//
// The skeleton is templates/Wardrobe/Cupboard, with different colours for each activity.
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
    bool mustEnableTouches = false;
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
