// A toy that lies about on the floor as a body of its own. The player picks it up, carries it along the room and
// throws it.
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
