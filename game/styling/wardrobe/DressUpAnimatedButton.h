// The buttons of the wardrobe, which shrink under a finger and spring back.
#pragma once

#include "engine/scene/Event.h"
#include "engine/ui/PressFeedback.h"
#include "game/core/sound/Sounds.h"

class DressUpPressable : public PressFeedback {
public:
    AUTHORED(PressFeedback)
    DressUpPressable() { scaleDownMultiplier = 0.8f; }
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

    Event<> WhilePointerDown;  // raised in each frame while a finger holds the button

    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnUpdate() override;
};
