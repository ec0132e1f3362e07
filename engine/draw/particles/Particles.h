// A particle effect, such as dust, hearts or confetti. It runs on game time, whether it is visible or not. Effects on
// descendants belong to it: they play, stop and end together.
//
// Changed settings affect particles that are emitted from then on.
#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/particles/ParticleFlow.h"

// What happens after the last particle has disappeared and no more will be emitted.
enum class ParticlesEnd { Stay, DestroyObject };

class Particles : public Renderer, public ParticleSettings {
public:
    // Each particle shows one of them at random; the particle's size is its width.
    std::vector<std::shared_ptr<Artwork>> pictures;
    bool playWhenShown = true;
    ParticlesEnd atEnd = ParticlesEnd::Stay;
    AUTHORED(Renderer, duration, loop, prewarm, rate, bursts, limit, shape, shapeSize, spread, shapeAngles, startLife,
             startSpeed, startSize, startTurn, startFlip, startColor, anyColor, turnSpeed, flipSpeed, gravity,
             sizeOverLife, speedOverLife, colorOverLife, inWorld, pictures, playWhenShown, atEnd)

    // Starts an emission cycle, together with all effects below, unless one is running. Does nothing while the object
    // is hidden.
    void Play();
    // Ends the emission, here and below. Existing particles live on.
    void Stop();
    // Like `Stop`, but without the effects below.
    void StopAlone() { flow.Stop(); }
    // Like `Stop`, but also removes all particles.
    void Clear();
    OPERATIONS(Play, Stop, Clear)

    // True from `Play` until the last particle here and below has disappeared.
    bool IsPlaying() const { return isPlaying; }
    // Raised when the last particle here and below has disappeared, before `atEnd` takes effect. Not raised if the
    // object is hidden earlier.
    Event<Particles&> OnEnded;

    // Sorted by age, the oldest first; changes take effect immediately. `left` is the remaining lifetime in seconds.
    std::vector<Particle>& Living() { return flow.particles; }

    void Paint(Painter& painter) const override;
    void Prepare(float) const override {
        for (const auto& picture : pictures)
            if (picture) picture->Prepare();
    }

protected:
    Rect Extents() const override;
    Matrix Space() const override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnAnimate() override;

private:
    // The effects on visible descendants.
    std::vector<Particles*> Below() const;
    // Transforms the units of the settings to the world.
    Matrix Place() const;
    void PaintPicture(Painter& painter, const Brush& brush, int picture) const;

    ParticleFlow flow;
    bool isPlaying = false;
};
