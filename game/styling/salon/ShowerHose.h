// A shower on the ceiling that the player can only play with. Water runs while the shower is held, but doesn't wash
// anything off.
#pragma once

#include "engine/audio/Audio.h"
#include "engine/draw/particles/Particles.h"
#include "game/styling/salon/HoseHead.h"

class ShowerHose : public HoseHead {
public:
    Needed<Particles> waterParticles;
    AUTHORED(HoseHead, waterParticles)

protected:
    Vector3 TowardsPipe() const override { return {0, 1, 0}; }
    void OnGrabbed() override;
    void OnLetGo() override;
    void OnUpdate() override;

private:
    Voice rushing;
};
