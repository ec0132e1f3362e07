// A ferris wheel whose gondolas are separate toys. When all of them are occupied, the wheel turns with its music. It
// stops when a pet leaves.
#pragma once

#include "engine/audio/Voice.h"
#include "game/core/touch/ITappable.h"
#include "game/world/figures/ToyAnimations.h"
#include "game/world/toys/ToyBase.h"

class ToyFerrisWheel;

class FerrisWheelSeatBase : public ToyBase, public IPointerClickHandler {
public:
    Needed<TouchShape> collideableCol;  // pets can be dropped on this shape
    Ref<ToyFerrisWheel> ferrisWheel;    // if null, the wheel that contains this seat is used
    float riderScale = 1;               // scale of a riding pet; at full size, three pets would cover the wheel
    AUTHORED(ToyBase, collideableCol, ferrisWheel, riderScale)

    bool HasAnimal() const { return hasAnimal; }
    // Called when the wheel starts to turn: restarts the time of the ride, and ignores swipes until the ride ends.
    void BeginTurn();
    void Prolong(float seconds) { equipedTimer -= seconds; }

    void OnTouch(const TouchRef&) override {}
    // A tap on an empty gondola turns the wheel, a tap on a pet doesn't.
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
    Needed<ToyAnimations> animList;  // the clip for rides must be exactly one turn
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
    bool isQueued = false;  // one more turn was queued, which is possible only once per visit to the room
};
