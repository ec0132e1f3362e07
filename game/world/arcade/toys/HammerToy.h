// A high striker: the pet swings the hammer, and a random number decides whether the bell rings. For the first pet
// after the start of the app, it always rings.
#pragma once

#include "game/core/motion/ParticleEffects.h"
#include "game/world/arcade/toys/ArcadeToy.h"
#include "game/world/figures/ArcadeAnimations.h"

class HammerToy : public ArcadeMachine {
public:
    Needed<HammerToyAnimations> animController;
    Needed<ParticleEffects> particleFx;  // played when the bell rings
    std::shared_ptr<SoundClip> winSfx, loseSfx;
    AUTHORED(ArcadeMachine, animController, particleFx, winSfx, loseSfx)

    void BeginRemove() override;
    void EndRemove() override { BeginRemove(); }
    void SetLocked() override;
    void Unlock(bool animate) override;

protected:
    Direction InTheAirDirection() const override { return Direction::Left; }
    void PlayIdle() override;
    void StartShow() override;
};
