// Plain buttons and toggles that spring along a curve: add UIAnimatedButton to the button, and a trigger to a child
// that receives the touches for both.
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

// Also animates another button.
class UIAnimatedButtonExtra : public UIAnimatedButton {
public:
    Ref<UIAnimatedButton> otherButton;
    AUTHORED(UIAnimatedButton, otherButton)

protected:
    void OnUpdate() override;
};

// For a child of a button or toggle: passes its touches on to the control and the UIAnimatedButton of its parent.
class UIAnimatedButtonEventTrigger : public PointerTrigger {
public:
    AUTHORED(PointerTrigger)

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;
};

// The same for toggles, which can also be switched while they aren't interactable.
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
