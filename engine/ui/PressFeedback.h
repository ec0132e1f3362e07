// Shrinks a control while a finger presses it, instead of tinting it. The control springs back when the finger is
// lifted.
//
// The shrinking is multiplied with the scale that other components and tweens set, so a pulsing price tag goes on
// pulsing while it is pressed.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Ease.h"
#include "engine/ui/PointerEvents.h"

class PressFeedback : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    float scaleDownMultiplier = 0.9f, scaleTime = 0.15f;
    AUTHORED(Component, scaleDownMultiplier, scaleTime)

    bool clicked = false;  // true while a finger presses the control

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;

    // Whether the control reacts to a new press. A press that has already begun always ends normally.
    virtual bool AnswersFinger() const;

private:
    void ChangeShare(float to, Ease ease);
    void TakeShareOff();

    float share = 1;
    int tween = -1;
    bool isApplied = false;
    Vector3 ownScale{1}, shownScale{1};  // the control's normal scale, and the scale that was shown in the last frame
};
