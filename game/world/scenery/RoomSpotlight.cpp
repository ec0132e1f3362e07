#include "game/world/scenery/RoomSpotlight.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"

// Sets the brightness of a light. A dark light isn't drawn at all, because its large invisible cone would take as long
// to draw as a bright one.
static void Dim(Sprite& light, Color full, float fraction) {
    full.a *= std::clamp(fraction, 0.f, 1.f);
    light.SetColor(full);
    light.SetPainted(full.a > 0);
}

void RoomSpotlight::OnCreate() {
    SpotlightRotator::OnCreate();
    initColor = sr->GetColor();
    SetAlpha(0);
}

void RoomSpotlight::OnUpdate() {
    if (updateRotation) SpotlightRotator::OnUpdate();
}

void RoomSpotlight::Show(float time, float delay) {
    Fade(1, time, delay, allowRotation);
}

void RoomSpotlight::Hide(float time) {
    Fade(0, time, 0, false);
}

void RoomSpotlight::Fade(float to, float time, float delay, bool swingsThen) {
    Tween::Cancel(Object());
    Tween::Value(this, fraction, to, time, [this](float value) { SetAlpha(value); },
                 {.delay = delay, .then = [this, swingsThen] { updateRotation = swingsThen; }});
}

void RoomSpotlight::SetAlpha(float value) {
    fraction = value;
    Dim(*sr, initColor, fraction);
}

void BigSpotlight::OnCreate() {
    initColor2 = sr2->GetColor();
    RoomSpotlight::OnCreate();
}

void BigSpotlight::SetAlpha(float fraction) {
    RoomSpotlight::SetAlpha(fraction);
    Dim(*sr2, initColor2, fraction);
}
