// A shower that is only a toy: it hangs from the ceiling, and water runs while it is held. It doesn't wash anything
// off.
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
