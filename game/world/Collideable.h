// How toys and beds are found: by a touch on their image, by a dropped pet, and by pets that walk into them.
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

// For a solid trigger next to a toy or bed. If neither is set, it belongs to the toy above it.
class CollisionDetector : public Component, public IContactHandler {
public:
    Ref<ToyBase> toy;
    Ref<BedBehaviour> bed;
    AUTHORED(Component, toy, bed)

    void OnTriggerEnter(const Contact& contact) override;

protected:
    void OnCreate() override;
};
