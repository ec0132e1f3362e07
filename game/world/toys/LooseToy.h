// A toy that lies on the floor as a physical body. The player can pick it up, carry it through the room and throw it.
#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/Contact.h"
#include "game/core/touch/VemraTouch.h"

class LooseToy : public Component, public ITouchable, public IContactHandler {
public:
    Needed<Body> rb;
    AUTHORED(Component, rb)

    bool IsDragged() const { return touch != nullptr; }

protected:
    void OnUpdate() override;
    void OnFixedUpdate() override;

    void PickUp(const TouchRef& finger);
    virtual void OnLetGo() {}

private:
    TouchRef touch;
};
