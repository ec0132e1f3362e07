/*
 * Fades the overlay between transparent and its authored opacity, with the spotlights alongside.
 * `isDim` drops repeated calls, and `Fade` cancels the running tween and starts from the current
 * opacity, so turning back midway doesn't make the brightness jump.
 */
#include "game/naming/rooms/RoomLights.h"

#include "engine/scene/Tween.h"

namespace PetNaming {

static constexpr float SHOW_TIME = 0.5f, HIDE_TIME = 0.3f;

void RoomLights::OnCreate() {
    // Read before `SetAlpha` makes the overlay transparent, since this alpha is the target of
    // later fades.
    initColor = overlay->GetColor();
    SetAlpha(0);
}

void RoomLights::ShowOverlay() {
    if (std::exchange(isDim, true) == true) return;
    Fade(initColor.a, SHOW_TIME, 0);
    for (RoomSpotlight* light : lights) light->Show(SHOW_TIME, 0);
}

void RoomLights::HideOverlay(float delay) {
    if (std::exchange(isDim, false) == false) return;
    Fade(0, HIDE_TIME, delay);
    for (RoomSpotlight* light : lights) light->Hide(HIDE_TIME);
}

void RoomLights::ShowOverlayInstantly() {
    Tween::Cancel(tweenId);
    isDim.reset();
    SetAlpha(initColor.a);
}

void RoomLights::Fade(float alpha, float time, float delay) {
    Tween::Cancel(tweenId);
    const auto set = [this](float value) { SetAlpha(value); };
    tweenId = Tween::Value(this, overlay->GetColor().a, alpha, time, set, {.delay = delay});
}

// The overlay covers the whole screen, so it isn't drawn while it is transparent, to save time.
void RoomLights::SetAlpha(float alpha) {
    overlay->SetColor(initColor.WithAlpha(alpha));
    overlay->SetPainted(alpha > 0);
}

}  // namespace PetNaming
