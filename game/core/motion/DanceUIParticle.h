// A group of particle effects on a canvas that is moved to the object that should be celebrated.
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
