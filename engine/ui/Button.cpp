/*
 * Derives a control's state from pointer flags and usability, and fades a graphic's tint to match.
 * Pointer events set a flag and call `UpdateState`, which passes changes to `OnStateChanged`.
 * Clicks take a separate path: `Button` and `Toggle` check `IsUsable` before they call `OnClick`.
 */
#include "engine/ui/Button.h"

#include <utility>

#include "engine/ui/Canvas.h"

const Color& ControlColors::Of(ControlState state) const {
    switch (state) {
        case ControlState::Highlighted:
            return highlighted;
        case ControlState::Pressed:
            return pressed;
        case ControlState::Selected:
            return selected;
        case ControlState::Disabled:
            return disabled;
        default:
            return normal;
    }
}

bool Control::IsUsable() const {
    return interactable && IsRunning() && CanvasGroup::AllowsUse(*Object());
}

ControlState Control::StateNow() const {
    if (!IsUsable()) return ControlState::Disabled;
    // Pressed comes before hovered, so a control that is held keeps its pressed colour when the
    // pointer leaves it.
    if (isPressed) return ControlState::Pressed;
    return isHovered ? ControlState::Highlighted : ControlState::Normal;
}

void Control::UpdateState(bool atOnce) {
    const ControlState now = StateNow();
    // `atOnce` also reports an unchanged state, so `OnEnable` applies the colour even if the state
    // is already right.
    if (now == state && !atOnce) return;
    state = now;
    OnStateChanged(state, atOnce);
}

void Control::OnStateChanged(ControlState state, bool atOnce) {
    Graphic* shown = graphic ? graphic.Get() : Get<Graphic>();
    if (tints && shown) shown->FadeTint(colors.Of(state), atOnce ? 0 : colors.fadeSeconds);
}

void Control::OnEnable() {
    UpdateState(true);
}

void Control::OnDisable() {
    isPressed = isHovered = false;
    // This bypasses `StateNow`, so a control that is turned off goes back to its normal colour at
    // once, not to the disabled one.
    if (std::exchange(state, ControlState::Normal) != ControlState::Normal) OnStateChanged(state, true);
}

void Control::OnPointerEnter(const PointerEvent&) {
    isHovered = true;
    UpdateState(false);
}

void Control::OnPointerExit(const PointerEvent&) {
    isHovered = false;
    UpdateState(false);
}

void Control::OnPointerDown(const PointerEvent&) {
    // The flag is set even while the control is unusable. `StateNow` then still returns Disabled.
    isPressed = true;
    UpdateState(false);
}

void Control::OnPointerUp(const PointerEvent&) {
    isPressed = false;
    UpdateState(false);
}

void Button::Click() {
    if (IsUsable()) OnClick();
}

void Toggle::OnEnable() {
    Control::OnEnable();
    if (mark) mark->SetShown(checked);
}

void Toggle::SetChecked(bool checked) {
    if (checked == this->checked) return;
    // The new value is stored before `OnChanged`, so a handler that sets the same value again
    // returns early instead of recursing.
    this->checked = checked;
    if (mark) mark->SetShown(checked);
    OnChanged(checked);
}

void Toggle::OnPointerClick(const PointerEvent&) {
    // `SetChecked` has no such check, so code can change a toggle that the player can't use.
    if (!IsUsable()) return;
    SetChecked(!checked);
    OnClick();
}
