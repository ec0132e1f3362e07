// A lava lamp. It swells while the player presses it, and bubbles after a tap. Pets can't use it.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/touch/ITappable.h"
#include "game/world/figures/ArcadeAnimations.h"

class LavaLampToy : public Component, public ITappable, public IPointerDownHandler, public IPointerUpHandler {
public:
    Needed<LavaLampToyAnimations> animations;
    Needed<Particles> particles;
    AUTHORED(Component, animations, particles)

    void OnPointerDown(const PointerEvent&) override { ScaleTo(1.05f, Ease::Linear); }
    void OnPointerUp(const PointerEvent&) override { ScaleTo(1, Ease::OutBack); }

protected:
    void OnStart() override;
    void OnTap() override;

private:
    void ScaleTo(float share, Ease ease);

    Vector3 initScale{1};
    bool isAnimating = false;
};
