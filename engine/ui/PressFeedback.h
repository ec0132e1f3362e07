// What players see of a press: the control shrinks under the finger, and springs back when the finger is lifted or the
// control vanishes. It stands beside any control, whose tint it replaces; other buttons derive from it.
//
// It multiplies the scale that other components and tweens give the object: a price tag pulses on while it is held.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Ease.h"
#include "engine/ui/PointerEvents.h"

class PressFeedback : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    float scaleDownMultiplier = 0.9f, scaleTime = 0.15f;
    AUTHORED(Component, scaleDownMultiplier, scaleTime)

    bool clicked = false;  // while a finger holds it

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;

    // Only for a new finger: one that holds it already always lets it go.
    virtual bool AnswersFinger() const;

private:
    void ChangeShare(float to, Ease ease);
    void TakeShareOff();

    float share = 1;
    int tween = -1;
    bool isApplied = false;
    Vector3 ownScale{1}, shownScale{1};  // without the share and with it, as of the last frame
};
