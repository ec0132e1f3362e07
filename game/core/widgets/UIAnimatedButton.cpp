#include "game/core/widgets/UIAnimatedButton.h"

void UIAnimatedButton::OnLateUpdate() {
    if (curvesPrefab)
        curveScale.Step(*Object(), curvesPrefab->GetCurveByType(curve), clicked, animationSpeed, amplitude);
}

void UIAnimatedButtonExtra::OnUpdate() {
    UIAnimatedButton::OnUpdate();
    if (otherButton) otherButton->clicked = clicked;
}

void UIAnimatedButtonEventTrigger::OnPointerDown(const PointerEvent& event) {
    PointerTrigger::OnPointerDown(event);
    const SceneObject& parent = *Object()->Parent();
    auto* control = parent.Get<Control>();
    auto* animated = parent.Get<UIAnimatedButton>();
    if (animated && control && control->interactable) animated->clicked = true;
}
void UIAnimatedButtonEventTrigger::OnPointerUp(const PointerEvent& event) {
    PointerTrigger::OnPointerUp(event);
    // Also if the button was locked while it was pressed: it must not stay large.
    if (auto* animated = Object()->Parent()->Get<UIAnimatedButton>()) animated->clicked = false;
}
void UIAnimatedButtonEventTrigger::OnPointerClick(const PointerEvent& event) {
    PointerTrigger::OnPointerClick(event);
    const SceneObject& parent = *Object()->Parent();
    if (auto* button = parent.Get<Button>(); button && button->interactable) button->OnClick();
    if (auto* toggle = parent.Get<Toggle>(); toggle && toggle->interactable) toggle->SetChecked(!toggle->IsChecked());
}

void UIAnimatedToggleEventTrigger::OnCreate() {
    const SceneObject& parent = *Object()->Parent();
    toggle = parent.Get<Toggle>();
    animatedButton = parent.Get<UIAnimatedButton>();
    if (!animatedButton) animatedButton = Get<UIAnimatedButton>();
}
void UIAnimatedToggleEventTrigger::OnPointerDown(const PointerEvent& event) {
    PointerTrigger::OnPointerDown(event);
    if (toggle && toggle->interactable) animatedButton->clicked = true;
}
void UIAnimatedToggleEventTrigger::OnPointerUp(const PointerEvent& event) {
    PointerTrigger::OnPointerUp(event);
    animatedButton->clicked = false;
}
void UIAnimatedToggleEventTrigger::OnPointerClick(const PointerEvent& event) {
    PointerTrigger::OnPointerClick(event);
    if (toggle) toggle->SetChecked(!toggle->IsChecked());
}
