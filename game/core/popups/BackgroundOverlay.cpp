/*
 * Fades an image between its own colour, remembered at creation, and `targetColor`, and switches
 * its touch blocking at the start of the fade.
 */
#include "game/core/popups/BackgroundOverlay.h"

#include "engine/scene/Tween.h"

void BackgroundOverlay::OnCreate() {
    if (targetImage) initColor = targetImage->GetColor();
}

void BackgroundOverlay::EnableOverlay(float fadeLength) {
    if (targetImage) targetImage->catchesTouches = true;
    Fade(initColor, targetColor, fadeLength);
}

void BackgroundOverlay::DisableOverlay(float fadeLength) {
    if (targetImage) targetImage->catchesTouches = false;
    Fade(targetColor, initColor, fadeLength);
}

void BackgroundOverlay::Fade(Color from, Color to, float seconds) {
    // Comes before the immediate change too, because an earlier fade that kept running would
    // overwrite the new colour.
    Tween::Cancel(Object());
    if (!targetImage) return;
    if (seconds <= 0) return targetImage->SetColor(to);
    targetImage->SetColor(from);
    Tween::Value(this, from, to, seconds,
                 [this](Color color) {
                     if (targetImage) targetImage->SetColor(color);
                 },
                 {.ease = Ease::InSine});
}
