// Rocks when both seats are taken, and throws whoever reaches the top. A touch makes the next throw a somersault.
//
// The seat that rises or throws is the active one, and its rider's time stands still: a pet alone on it waits for
// company for as long as that takes.
#pragma once

#include "game/world/toys/SeatForTwo.h"

class ToySeesaw;

class ToySeesawBase : public SeatForTwo {
public:
    Needed<ToySeesaw> seesaw;
    Needed<TouchShape> colidableColl;  // through which drops find it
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
    int side = 1;                        // of the active seat
    float rotationLimit = 15;            // degrees
    float speedMultiplier = 2;           // degrees a second
    Needed<SceneObject> pivotTransform;  // the beam
    float jumpHeight = 2;
    std::vector<Ref<ToySeesawBase>> seats;  // left, right
    std::vector<float> trickRotations;      // degrees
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
    float jumpTimer = 0;  // a throw takes a second; 0 between throws
    float trickRotation = 0, queuedTrickRotation = 0;
};
