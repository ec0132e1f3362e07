/*
 * Animates the floor's two grids of tiles. Outside an effect, both glows swell and fade endlessly;
 * Playing stops them, runs either the chess pattern or a colour gradient, and starts them again.
 * The grid colours read in OnCreate are the state to which both effects return.
 */
#include "game/dance/floor/DanceFloorEffects.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/utility/RandomHelper.h"

namespace Disco {

static constexpr float TINT_TIME = 0.2f;

void GlowAnimation::OnCreate() {
    initAlpha = Get<IColored>()->GetColor().a;
    Glow();
}

// Restores the original alpha first, since an interrupted glow may have changed it.
void GlowAnimation::Glow() {
    // `time` covers one way only, so a round takes twice as long: with `time` = 1, the alpha
    // reaches its target after 1 second and is back after 2.
    const auto swell = [this] {
        Tween::Alpha(Get<IColored>(), targetAlpha, 2 * time, {.ease = easing, .rounds = -1, .thereAndBack = true});
    };
    CancelGlow();
    Tween::Alpha(Get<IColored>(), initAlpha, TINT_TIME, {.then = swell});
}

void GlowAnimation::CancelGlow() {
    Tween::Cancel(Object());
}

// --- The floor

void DanceFloorEffects::OnCreate() {
    initBlue = blueGrid->GetColor();
    initPink = pinkGrid->GetColor();
}

Sequence DanceFloorEffects::Playing() {
    isPlaying = true;
    blueGlow->CancelGlow();
    pinkGlow->CancelGlow();
    if (gradients.empty() || Random::Shared().Chance(0.5f))
        co_await Chess();
    else
        co_await ColorGradient(RandomHelper::GetRandom(gradients));
    blueGlow->Glow();
    pinkGlow->Glow();
    isPlaying = false;
}

Sequence DanceFloorEffects::Chess() {
    constexpr int CHESS_EFFECT_COUNT = 2;
    constexpr double CHESS_EFFECT_DELAY = 0.5;
    // The grids swap colours at 0 and 1 seconds and swap back at about 0.5 and 1.5.
    for (int round = 0; round < CHESS_EFFECT_COUNT; round++) {
        if (round > 0) co_await CHESS_EFFECT_DELAY;
        TintGrids(initPink, initBlue);
        co_await CHESS_EFFECT_DELAY;
        TintGrids(initBlue, initPink);
    }
}

// `effect` is taken by value, because the coroutine still needs it after each pause. A grid that
// isn't affected is tinted to its initial colour.
Sequence DanceFloorEffects::ColorGradient(ColorGradientEffect effect) {
    constexpr float COLOR_GRADIENT_EFFECT_TIME = 1;
    const Color first = effect.gradient.At(0);
    TintGrids(effect.affectBlueGrid ? first : initBlue, effect.affectPinkGrid ? first : initPink);
    co_await TINT_TIME;
    for (float time = 0; time < COLOR_GRADIENT_EFFECT_TIME;) {
        co_await NextFrame();
        time += Clock::DeltaTime();
        const Color color = effect.gradient.At(time / COLOR_GRADIENT_EFFECT_TIME).WithAlpha(1);
        if (effect.affectBlueGrid) blueGrid->SetColor(color);
        if (effect.affectPinkGrid) pinkGrid->SetColor(color);
    }
    TintGrids(initBlue, initPink);
    co_await TINT_TIME;
}

// A tint that is still running is cancelled, so that it can't compete with the new one for the
// grid's colour.
void DanceFloorEffects::TintGrids(Color blue, Color pink) {
    Tween::Cancel(blueGrid->Object());
    Tween::Cancel(pinkGrid->Object());
    Tween::Tint(blueGrid, blue, TINT_TIME);
    Tween::Tint(pinkGrid, pink, TINT_TIME);
}

}  // namespace Disco
