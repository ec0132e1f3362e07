// The buttons of the wardrobe: they press in under a finger and spring back.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "engine/ui/PointerEvents.h"
#include "game/core/sound/Sounds.h"

class DressUpPressable : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    AUTHORED(Component)

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

protected:
    // Its panel may be hidden under the finger.
    void OnDisable() override;

    bool isPointerDown = false;

private:
    int scaleTweenId = -1;
};

class DressUpAnimatedButton : public DressUpPressable, public IPointerClickHandler {
public:
    Sounds sfx = Sounds::ButtonClick;
    AUTHORED(DressUpPressable, sfx)

    void OnPointerClick(const PointerEvent&) override;
};

class HoldButton : public DressUpPressable {
public:
    AUTHORED(DressUpPressable)

    Event<> WhilePointerDown;  // every frame

protected:
    void OnUpdate() override;
};
