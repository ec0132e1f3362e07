/*
 * Extends the standard button with a scale curve, toggling, selection and a fade before leaving an
 * activity. The curve's share of the scale is applied in `OnLateUpdate` and undone in the next
 * `OnUpdate`, so that it doesn't add up over the frames.
 */
#include "game/core/widgets/CurveButtons.h"

#include "game/core/flow/FadeController.h"
#include "game/core/sound/SoundController.h"

// Handlers of the click must find the button at its normal size, so remove the animation's part of the scale first.
void AnimatableButtonWithCurve::OnPointerUp(const PointerEvent& event) {
    curveScale.Undo(*Object());
    AnimatableButton::OnPointerUp(event);
}

void AnimatableButtonWithCurve::OnLateUpdate() {
    if (!curvesPrefab) return AnimatableButton::OnLateUpdate();
    curveScale.Step(*Object(), curvesPrefab->GetCurveByType(curve), clicked, animationSpeed, scaleDownMultiplier - 1);
}

void AnimatableButtonToggle::SetToggleState(bool toggle) {
    isToggled = toggle;
    if (targetImage) targetImage->SetPicture(toggle ? toggleON : toggleOFF);
}
void AnimatableButtonToggle::OnPointerClick(const PointerEvent& event) {
    // Without `detoggleOnClick`, a click on a toggle that is on ends here, before the sound and
    // the callbacks.
    if (!AnswersFinger()) return;
    AnimatableButtonWithCurve::OnPointerClick(event);
    // Callbacks of `OnClick` have run by now, so they saw the old `isToggled`.
    SetToggleState(!isToggled);
    for (const auto& other : reverseToggle)
        if (other) other->SetToggleState(false);
}

void ActivityExitButton::Initialize(Referable* owner, std::function<void()> onExitReady) {
    OnExit.Add(owner, std::move(onExitReady));
    isInteractive = true;
}
void ActivityExitButton::OnCreate() {
    AnimatableButton::OnCreate();
    OnClick.Add(this, &ActivityExitButton::Exit);
}
void ActivityExitButton::Exit() {
    isInteractive = false;
    SoundController::PlaySound(Sounds::ButtonClick);
    // The button may be destroyed during the fade. `self` is then null and `OnExit` isn't called.
    FadeController::FadeIn([self = Ref(this)] {
        if (self) self->OnExit();
    });
}

void ColorPaletteButton::Select() {
    ButtonWithMarker::Select();
    ShowOthers(true);
}
void ColorPaletteButton::Deselect() {
    ButtonWithMarker::Deselect();
    ShowOthers(false);
}
// Null entries are skipped, whereas `marker` must be set.
void ColorPaletteButton::ShowOthers(bool shown) {
    for (const auto& object : gosToEnable)
        if (object) object->SetShown(shown);
}
