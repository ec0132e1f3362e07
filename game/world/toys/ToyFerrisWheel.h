// Each gondola is a toy of its own. When all are taken the wheel turns to its melody, and it stops when one is left.
#pragma once

#include "engine/audio/Voice.h"
#include "game/core/touch/ITappable.h"
#include "game/world/figures/ToyAnimations.h"
#include "game/world/toys/ToyBase.h"

class ToyFerrisWheel;

class FerrisWheelSeatBase : public ToyBase, public IPointerClickHandler {
public:
    Needed<TouchShape> collideableCol;  // through which drops find it
    Ref<ToyFerrisWheel> ferrisWheel;    // if none is set, the one above it
    float riderScale = 1;               // three pets at their full size would hide the wheel
    AUTHORED(ToyBase, collideableCol, ferrisWheel, riderScale)

    bool HasAnimal() const { return hasAnimal; }
    // The ride's time begins anew, and no swipe ends it.
    void BeginTurn();
    void Prolong(float seconds) { equipedTimer -= seconds; }

    void OnTouch(const TouchRef&) override {}
    // An empty one is tapped as a part of the wheel, a rider isn't.
    void OnPointerClick(const PointerEvent& finger) override;
    void BeginRemove() override;
    void EndRemove() override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void EndEquip() override;

private:
    void Leave();

    bool hasAnimal = false;
};

class ToyFerrisWheel : public Component, public ITappable {
public:
    Needed<ToyAnimations> animList;  // the active clip is one turn
    std::vector<Ref<FerrisWheelSeatBase>> seats;
    AUTHORED(Component, animList, seats)

    void OnSeatTaken();
    void OnSeatFreed();

protected:
    void OnCreate() override { StopWheel(); }
    void OnDisable() override { EndMelody(); }
    void OnTap() override { QueueUpOneMoreRound(); }

private:
    bool IsFull() const;
    void QueueUpOneMoreRound();
    void StopWheel();
    void EndMelody();

    Voice audioSource;
    bool isQueued = false;  // once in a visit to the room
};
