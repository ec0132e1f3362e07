/*
 * Moves one darkness value towards 0 or 1 and shows it as the opacity of the black image. The
 * static functions look up the scene's instance, `Begin` stores a signed speed and a callback, and
 * `OnUpdate` advances the fade until it reaches its end. A new fade overwrites both values, so two
 * never run together.
 */
#include "game/core/flow/FadeController.h"

#include "engine/system/Clock.h"
#include "game/core/popups/Notices.h"

void FadeController::FadeIn(Callback callback, float fadeSpeedMultiplier) {
    if (FadeController* fader = Instance()) return fader->FadeInScreen(std::move(callback), fadeSpeedMultiplier);
    if (callback) callback();
}

void FadeController::FadeOut(Callback callback, float fadeSpeedMultiplier) {
    if (FadeController* fader = Instance()) fader->FadeOutScreen(std::move(callback), fadeSpeedMultiplier);
}

bool FadeController::IsOpen() {
    const FadeController* fader = Instance();
    return !fader || (fader->speed == 0 && fader->fade <= 0);
}

void FadeController::FadeInScreen(Callback callback, float speed) {
    Begin(speed, std::move(callback));
}

void FadeController::FadeOutScreen(Callback callback, float speed) {
    GlobalMessage::Hide();
    Begin(-speed, std::move(callback));
}

void FadeController::Begin(float speed, Callback callback) {
    this->speed = speed;
    this->callback = std::move(callback);
    if (imgFade) imgFade->Object()->Show();
}

void FadeController::OnCreate() {
    Singleton::OnCreate();
    ShowDarkness();
}

void FadeController::OnUpdate() {
    if (speed == 0) return;
    fade += Clock::DeltaTime() * speed;
    ShowDarkness();
    const bool isOpen = speed < 0 && fade <= 0;
    if (!isOpen && !(speed > 0 && fade >= 1)) return;

    // Reset `speed` before the callback, which may start the next fade.
    speed = 0;
    if (const Callback finished = std::exchange(callback, {})) finished();
    // If the callback has begun another fade, `speed` is no longer 0 and the image must stay
    // visible.
    if (isOpen && speed == 0 && imgFade) imgFade->Object()->Hide();
}

void FadeController::ShowDarkness() {
    // `fade` can overshoot by part of a step, for example 0.9 + 0.1 s * 2 = 1.1, so the opacity is
    // clamped.
    if (imgFade) imgFade->SetColor({0, 0, 0, std::clamp(fade, 0.f, 1.f)});
}
