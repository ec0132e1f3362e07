// A group of effects on a canvas, which goes wherever there is something to celebrate.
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
