// A seesaw for two pets. When both seats are occupied, it moves and throws the pet at the top into the air. A touch
// turns the next throw into a somersault.
//
// The seat that rises, and then throws its pet, is the active one. The time of the pet's ride doesn't pass in this
// seat, so a pet that is alone waits there for a partner as long as necessary.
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
    int side = 1;                        // the active seat: 1 is the right one, -1 the left one
    float rotationLimit = 15;            // in degrees
    float speedMultiplier = 2;           // in degrees per second
    Needed<SceneObject> pivotTransform;  // the beam with the seats
    float jumpHeight = 2;
    std::vector<Ref<ToySeesawBase>> seats;  // left and right
    std::vector<float> trickRotations;      // rotations of a somersault, in degrees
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
    float jumpTimer = 0;  // seconds since the throw, which takes one second; 0: no throw
    float trickRotation = 0, queuedTrickRotation = 0;
};
