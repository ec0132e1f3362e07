// A group of particle effects on a canvas. `Play` first moves them to the object that is being celebrated.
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
