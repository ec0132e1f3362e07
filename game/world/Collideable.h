// How a toy or bed is found: by a finger or a dropped pet over its picture, and by pets that walk into it.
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

// On a solid trigger near it. Without a toy or bed of its own it serves the toy above it.
class CollisionDetector : public Component, public IContactHandler {
public:
    Ref<ToyBase> toy;
    Ref<BedBehaviour> bed;
    AUTHORED(Component, toy, bed)

    void OnTriggerEnter(const Contact& contact) override;

protected:
    void OnCreate() override;
};
