/*
 * Fades the lights from their current strength, so that a change of direction midway doesn't make
 * them jump. `ShowLight` and `HideLight` set the lasting state. Pressing a lit lantern puts it out
 * until the next press, while an unlit one glows only as long as it is held.
 */
#include "game/world/winter/Lantern.h"

#include "engine/scene/Tween.h"

static constexpr float GLOW_UP_TIME = 0.5f, GO_OUT_TIME = 0.2f;

void Lantern::OnCreate() {
    for (const Sprite* light : lights) initColors.push_back(light->GetColor());
    SetLightAlpha(0);
}

void Lantern::SetLightAlpha(float value) {
    lightFraction = value;
    // Each light keeps its own alpha as the maximum: 0.6 becomes 0.3 at half strength.
    for (size_t i = 0; i < initColors.size(); i++)
        lights[i]->SetColor(initColors[i].WithAlpha(initColors[i].a * std::clamp(value, 0.f, 1.f)));
}

void Lantern::Fade(float to, float time, float delay) {
    Tween::Cancel(lightsTweenId);
    lightsTweenId =
        Tween::Value(this, lightFraction, to, time, [this](float value) { SetLightAlpha(value); }, {.delay = delay});
}

void Lantern::ShowLight(float time, float delay) {
    isShowingLight = true;
    Fade(1, time, delay);
}

void Lantern::HideLight(float time) {
    isShowingLight = false;
    Fade(0, time);
}

void Lantern::OnPointerDown(const PointerEvent&) {
    if (isShowingLight) {
        HideLight(GO_OUT_TIME);
        // Makes the next press light the lantern lastingly, not just while it is held.
        clickedOnLight = true;
    } else if (std::exchange(clickedOnLight, false)) {
        ShowLight(GLOW_UP_TIME, 0);
    } else if (lightFraction <= 0) {
        Fade(1, GLOW_UP_TIME);
    }
}

void Lantern::OnPointerUp(const PointerEvent&) {
    if (!isShowingLight) HideLight(GO_OUT_TIME);
}
