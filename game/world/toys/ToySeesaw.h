// A seesaw that moves when both seats are occupied and throws the pet at the top into the air. A touch turns the next
// throw into a somersault.
//
// The seat that rises or throws is the active one. Its pet's time stands still, so a pet that sits there alone waits
// for a partner as long as necessary.
#pragma once

#include "game/world/toys/SeatForTwo.h"

class ToySeesaw;

class ToySeesawBase : public SeatForTwo {
public:
    Needed<ToySeesaw> seesaw;
    Needed<TouchShape> colidableColl;  // pets can be dropped on this shape
    AUTHORED(SeatForTwo, seesaw, colidableColl)

    void PlaceRider(float height, float turn);
    void BeginRemove() override;

protected:
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;
};

class ToySeesaw : public Component, public ITouchable {
public:
    int side = 1;                        // side of the active seat
    float rotationLimit = 15;            // in degrees
    float speedMultiplier = 2;           // in degrees per second
    Needed<SceneObject> pivotTransform;  // the beam
    float jumpHeight = 2;
    std::vector<Ref<ToySeesawBase>> seats;  // left and right
    std::vector<float> trickRotations;      // in degrees
    AUTHORED(Component, side, rotationLimit, speedMultiplier, pivotTransform, jumpHeight, seats, trickRotations)

    void OnTouch(const TouchRef& touch) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    ToySeesawBase& Active() const { return *seats[side > 0]; }
    bool IsFull() const { return seats[0]->IsTaken() && seats[1]->IsTaken(); }
    void Rock();
    void Fly();
    void SitDown();

    float rot = 0;
    bool isRocking = false, midair = false;
    float jumpTimer = 0;  // a throw takes one second; 0: no throw
    float trickRotation = 0, queuedTrickRotation = 0;
};
