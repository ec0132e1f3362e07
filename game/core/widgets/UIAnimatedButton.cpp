/*
 * Animates the size of pressed buttons and passes pointer events from a child to its parent. Each
 * frame, OnUpdate takes back the curve's scaling and OnLateUpdate applies the next step, so other
 * code can change the scale in between. The triggers call their base class first, then forward the
 * event.
 */
#include "game/core/widgets/UIAnimatedButton.h"

void UIAnimatedButton::OnLateUpdate() {
    if (curvesPrefab)
        curveScale.Step(*Object(), curvesPrefab->GetCurveByType(curve), clicked, animationSpeed, amplitude);
}

void UIAnimatedButtonExtra::OnUpdate() {
    // Without this call, the scaling of the last frame wouldn't be undone.
    UIAnimatedButton::OnUpdate();
    // Copied every frame, so releasing this button also releases the other one.
    if (otherButton) otherButton->clicked = clicked;
}

void UIAnimatedButtonEventTrigger::OnPointerDown(const PointerEvent& event) {
    PointerTrigger::OnPointerDown(event);
    const SceneObject& parent = *Object()->Parent();
    const auto* control = parent.Get<Control>();
    auto* animated = parent.Get<UIAnimatedButton>();
    if (animated && control) animated->OnPointerDown(event);
}
void UIAnimatedButtonEventTrigger::OnPointerUp(const PointerEvent& event) {
    PointerTrigger::OnPointerUp(event);
    // Unlike the press, the release needs no Control on the parent.
    if (auto* animated = Object()->Parent()->Get<UIAnimatedButton>()) animated->OnPointerUp(event);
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
    // Falls back to the trigger's own object; one of the two must have the component, since the
    // handlers rely on it.
    if (!animatedButton) animatedButton = Get<UIAnimatedButton>();
}
void UIAnimatedToggleEventTrigger::OnPointerDown(const PointerEvent& event) {
    PointerTrigger::OnPointerDown(event);
    if (toggle && toggle->interactable) animatedButton->OnPointerDown(event);
}
void UIAnimatedToggleEventTrigger::OnPointerUp(const PointerEvent& event) {
    PointerTrigger::OnPointerUp(event);
    // Passed on regardless of `interactable`, so a press still ends if the toggle was disabled
    // meanwhile.
    animatedButton->OnPointerUp(event);
}
void UIAnimatedToggleEventTrigger::OnPointerClick(const PointerEvent& event) {
    PointerTrigger::OnPointerClick(event);
    if (toggle) toggle->SetChecked(!toggle->IsChecked());
}
