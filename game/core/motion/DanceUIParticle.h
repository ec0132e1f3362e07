// A group of particle effects on a canvas. `Play` moves the effects to the given position and starts them.
#pragma once

#include "game/core/motion/ParticleEffects.h"

class DanceUIParticle : public ParticlesController {
public:
    AUTHORED(ParticlesController)

    void Play(Vector3 uiPosition) {
        Object()->SetPosition(uiPosition);
        ParticlesController::Play();
    }
};
