// A seesaw for two pets. When both seats are occupied, it moves and throws the pet at the top into the air. A touch
// turns the next throw into a somersault.
//
// The seat that rises and then throws its pet is the active one. A pet that is alone in this seat waits for a partner
// without a time limit.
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
    float speedMultiplier = 2;           // how fast the beam tilts, in degrees per second
    Needed<SceneObject> pivotTransform;  // the beam with the seats
    float jumpHeight = 2;
    std::vector<Ref<ToySeesawBase>> seats;  // left and right
    std::vector<float> trickRotations;      // angles of the possible somersaults, in degrees; one is chosen at random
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
    float jumpTimer = 0;  // seconds since a pet was thrown up; 0 while no pet is flying
    float trickRotation = 0, queuedTrickRotation = 0;
};
