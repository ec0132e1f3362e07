// The lights in the floor: two grids of glowing tiles, which change their colours when the player picks a move or a
// formation.
#pragma once

#include "engine/draw/Gradient.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Ease.h"

namespace Disco {

// Lets the alpha of the sprite or image on the same object rise and fall endlessly.
class GlowAnimation : public Component {
public:
    float targetAlpha = 1, time = 1;  // `time` is how long the alpha takes to reach `targetAlpha`, in seconds
    Ease easing = Ease::InOutSine;
    AUTHORED(Component, targetAlpha, time, easing)

    void Glow();
    void CancelGlow();

protected:
    void OnCreate() override;

private:
    float initAlpha = 0;
};

struct ColorGradientEffect {
    Gradient gradient;
    bool affectBlueGrid = true, affectPinkGrid = true;
    RECORD(gradient, affectBlueGrid, affectPinkGrid)
};

class DanceFloorEffects : public Component {
public:
    Needed<Sprite> blueGrid, pinkGrid;
    Needed<GlowAnimation> blueGlow, pinkGlow;
    std::vector<ColorGradientEffect> gradients;
    AUTHORED(Component, blueGrid, pinkGrid, blueGlow, pinkGlow, gradients)

    void PlayRandomEffect() { Start(Playing()); }
    bool IsPlaying() const { return isPlaying; }

protected:
    void OnCreate() override;

private:
    Sequence Playing();
    Sequence Chess();
    Sequence ColorGradient(ColorGradientEffect effect);
    void TintGrids(Color blue, Color pink);

    Color initBlue, initPink;
    bool isPlaying = false;
};

}  // namespace Disco
