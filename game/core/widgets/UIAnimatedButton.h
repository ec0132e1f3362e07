// Buttons and toggles that change their size along a curve while they are pressed.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/PressFeedback.h"
#include "game/core/motion/AnimationCurvesPrefab.h"

class UIAnimatedButton : public PressFeedback {
public:
    Ref<AnimationCurvesPrefab> curvesPrefab;  // must be set
    AnimationCurves curve = AnimationCurves::Spring;
    float animationSpeed = 2, amplitude = 1;
    AUTHORED(PressFeedback, curvesPrefab, curve, animationSpeed, amplitude)

protected:
    void OnUpdate() override { curveScale.Undo(*Object()); }
    void OnLateUpdate() override;

private:
    CurveScale curveScale;
};

// A button that also animates `otherButton` when it is pressed.
class UIAnimatedButtonExtra : public UIAnimatedButton {
public:
    Ref<UIAnimatedButton> otherButton;
    AUTHORED(UIAnimatedButton, otherButton)

protected:
    void OnUpdate() override;
};

// Must be on a child of a button or toggle, and passes touches on to this parent.
class UIAnimatedButtonEventTrigger : public PointerTrigger {
public:
    AUTHORED(PointerTrigger)

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;
};

// Must be on a child of a toggle. Passes clicks on to the toggle, even while the toggle isn't interactable.
class UIAnimatedToggleEventTrigger : public PointerTrigger {
public:
    AUTHORED(PointerTrigger)

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnCreate() override;

private:
    Ref<Toggle> toggle;
    Ref<UIAnimatedButton> animatedButton;
};
