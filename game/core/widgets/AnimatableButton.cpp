/*
 * Passes clicks to the callbacks in `OnClick` and shows or hides the button by animating its
 * scale. `isInteractive` decides whether a click counts; the input manager, `Enable` and `Disable`
 * all write it, so the last call wins.
 */
#include "game/core/widgets/AnimatableButton.h"

#include "game/core/sound/SoundController.h"
#include "game/core/touch/ITappable.h"

void AnimatableButton::Initialize(Referable* owner, std::function<void()> callback, bool hideOnClick,
                                  bool disableOnClick, bool resetOnClick) {
    OnClick.Add(owner, std::move(callback));
    if (hideOnClick) OnClick.Add(this, [this] { Hide(); });
    if (disableOnClick) OnClick.Add(this, [this] { Disable(); });
    if (resetOnClick) OnClick.Add(this, [this] { Reset(); });
    Show();
    Enable();
}

void AnimatableButton::OnEnable() {
    if (listenToInputManager)
        InputManager::OnInputStateChanged->Add(this, [this](bool enabled) { isInteractive = enabled; });
}

void AnimatableButton::OnDisable() {
    // Doesn't check `listenToInputManager`, which may have changed since `OnEnable`.
    InputManager::OnInputStateChanged->Remove(this);
    PressFeedback::OnDisable();
}

void AnimatableButton::ScaleTo(Vector3 scale, float time, Ease ease) {
    // `Show` can follow while `Hide` is still running. Without cancelling, both tweens would write
    // the scale.
    Tween::Cancel(scaleTweenId);
    scaleTweenId = Tween::Scale(Object(), scale, time, {.ease = ease});
}

void AnimatableButton::Show(float time) {
    ScaleTo(initScale, time, Ease::OutBack);
}
void AnimatableButton::Hide(float time) {
    // Only the scale becomes zero; `isInteractive` keeps its value.
    ScaleTo(Vector3(0), time, Ease::OutSine);
}

void AnimatableButton::OnPointerClick(const PointerEvent& finger) {
    // The button moves with the room, so it is still under the finger after scrolling. That isn't a click.
    const bool hasScrolled = Get<IScrollsRoom>() && !IsTap(finger);
    if (!isInteractive || hasScrolled) return;
    SoundController::PlaySound(Sounds::ButtonClick);
    OnClick();
}
