/*
 * Animates a bubble by its scale: `Show` and a gradual `Hide` set the direction, and `OnUpdate`
 * moves the scale each frame until it reaches the target and the state settles. Hiding leaves the
 * object itself switched on, at scale 0.
 */
#include "game/minigames/matching/PopupBase.h"

#include "engine/scene/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"

void PopupBase::OnCreate() {
    state = defaultState;
    if (state == PopupState::BeginShow) Show();
    if (state == PopupState::Inactive || state == PopupState::BeginHide) Hide(state == PopupState::Inactive);
}

void PopupBase::Show() {
    state = PopupState::BeginShow;
    scale = 0;
    ScaleTowards(1);
    Object()->Show();
}

void PopupBase::Hide(bool instant) {
    state = instant ? PopupState::Inactive : PopupState::BeginHide;
    // Writes even an unchanged scale, so that `OnCreate` replaces whatever scale the object had by
    // 0.
    SetScale(instant ? 0 : scale);
}

void PopupBase::OnUpdate() {
    if (state != PopupState::BeginShow && state != PopupState::BeginHide) return;
    const bool opens = state == PopupState::BeginShow;
    const float target = opens ? 1 : 0;
    ScaleTowards(target);
    // The damping slows down near the target, so the last 0.01 is skipped: 0.992 becomes 1.
    if (std::abs(scale - target) > 0.01f) return;
    SetScale(target);
    state = opens ? PopupState::Active : PopupState::Inactive;
}

void PopupBase::ScaleTowards(float target) {
    SetScale(Maths::SmoothDamp(scale, target, velocity, smoothTime, Clock::DeltaTime()));
}

void PopupBase::SetScale(float value) {
    Object()->SetLocalScale(scale = value);
}

void UIButtonClosePopupOnClick::Close() {
    popup->Hide(false);
    SoundController::PlaySound(Sounds::ButtonExit);
}
