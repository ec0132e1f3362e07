// Components that connect a touch shape or a trigger with its toy or bed.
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

// Put this on a trigger next to a toy or bed: a pet that walks into the trigger starts to ride the toy or goes to bed.
// If neither `toy` nor `bed` is set, the trigger belongs to the toy among its parents.
class CollisionDetector : public Component, public IContactHandler {
public:
    Ref<ToyBase> toy;
    Ref<BedBehaviour> bed;
    AUTHORED(Component, toy, bed)

    void OnTriggerEnter(const Contact& contact) override;

protected:
    void OnCreate() override;
};
