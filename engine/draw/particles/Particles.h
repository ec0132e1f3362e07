// A particle effect, such as dust, hearts or confetti. It runs on game time, whether it is visible or not. Particle
// effects on child objects belong to it: they play, stop and end together.
//
// Changed settings affect only particles that are emitted afterwards.
#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/particles/ParticleFlow.h"

// What happens to the object when the effect has ended.
enum class ParticlesEnd { Stay, DestroyObject };

class Particles : public Renderer, public ParticleSettings {
public:
    // Each particle shows a random one of these images. The particle's size is the width of its image.
    std::vector<std::shared_ptr<Artwork>> pictures;
    bool playWhenShown = true;
    ParticlesEnd atEnd = ParticlesEnd::Stay;
    AUTHORED(Renderer, duration, loop, prewarm, rate, bursts, limit, shape, shapeSize, spread, shapeAngles, startLife,
             startSpeed, startSize, startTurn, startFlip, startColor, anyColor, turnSpeed, flipSpeed, gravity,
             sizeOverLife, speedOverLife, colorOverLife, inWorld, pictures, playWhenShown, atEnd)

    // Starts an emission cycle of this effect and of those on child objects. Does nothing if a cycle is running or the
    // object is hidden.
    void Play();
    // Ends the emission of this effect and of those on child objects. Existing particles live on.
    void Stop();
    // Ends only this effect's emission, not that of effects on child objects.
    void StopAlone() { flow.Stop(); }
    // Like `Stop`, but also removes all existing particles.
    void Clear();
    OPERATIONS(Play, Stop, Clear)

    // True from `Play` until all particles of this effect and of those on child objects have disappeared.
    bool IsPlaying() const { return isPlaying; }
    // Raised when all particles of this effect and of those on child objects have disappeared, before `atEnd` takes
    // effect. Not raised if the object is hidden earlier.
    Event<Particles&> OnEnded;

    // All living particles, the oldest first. Callers may change them. `left` is a particle's remaining lifetime in
    // seconds.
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
    // Returns the effects on all visible child objects and their descendants.
    std::vector<Particles*> Below() const;
    // Transforms the units of `ParticleSettings` to world coordinates, which are pixels on a canvas.
    Matrix Place() const;
    void PaintPicture(Painter& painter, const Brush& brush, int picture) const;

    ParticleFlow flow;
    bool isPlaying = false;
};
