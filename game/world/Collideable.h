// These components connect a touch shape or a trigger with the toy or bed to which it belongs.
#pragma once

#include "engine/physics/Contact.h"
#include "game/core/touch/InputManager.h"
#include "game/world/BedBehaviour.h"
#include "game/world/toys/ToyBase.h"

class Collideable : public Component, public IScrollsRoom {
public:
    Ref<ToyBase> toy;
    Ref<BedBehaviour> bed;
    AUTHORED(Component, toy, bed)
};

// For a trigger next to a toy or bed: a pet that walks into it starts a ride, or goes to bed. If neither field is set,
// the trigger belongs to the toy above it in the tree.
class CollisionDetector : public Component, public IContactHandler {
public:
    Ref<ToyBase> toy;
    Ref<BedBehaviour> bed;
    AUTHORED(Component, toy, bed)

    void OnTriggerEnter(const Contact& contact) override;

protected:
    void OnCreate() override;
};
