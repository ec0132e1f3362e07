// Base class of objects that react to a touch. It stores the touch for the derived class.
#pragma once

#include "engine/scene/Component.h"
#include "game/core/touch/VemraTouch.h"

class Touchable : public Component, public ITouchable {
public:
    AUTHORED(Component)

    virtual bool CameraMovementAllowed() const { return true; }
    virtual bool TransferTouch() const { return false; }
    void OnTouch(const TouchRef& touch) override {
        activeTouch = touch;
        firstTouchPos = Vector2(touch->screenPos);
    }
    virtual void OnTouchEnd() {
        activeTouch = nullptr;
        firstTouchPos = Vector2(0);
    }

protected:
    TouchRef activeTouch;
    Vector2 firstTouchPos{0};
};
