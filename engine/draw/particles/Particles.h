// An effect of many small pictures: dust, hearts, confetti. It lives on game time, whether anybody sees it or not.
// Effects on the objects below belong to it: they play, stop and end together.
//
// What is set while it runs counts for whoever is born from then on.
#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/particles/ParticleFlow.h"

// What happens when the last particle is gone and nothing more will be born.
enum class ParticlesEnd { Stay, DestroyObject };

class Particles : public Renderer, public ParticleSettings {
public:
    std::vector<std::shared_ptr<Artwork>> pictures;  // each particle takes one; its width is the particle's size
    bool playWhenShown = true;
    ParticlesEnd atEnd = ParticlesEnd::Stay;
    AUTHORED(Renderer, duration, loop, prewarm, rate, bursts, limit, shape, shapeSize, spread, shapeAngles, startLife,
             startSpeed, startSize, startTurn, startFlip, startColor, anyColor, turnSpeed, flipSpeed, gravity,
             sizeOverLife, speedOverLife, colorOverLife, inWorld, pictures, playWhenShown, atEnd)

    // Begins a round, with all effects below. Does nothing while one is running, or while the object is hidden.
    void Play();
    // Nothing more is born, here and below; the living finish.
    void Stop();
    void StopAlone() { flow.Stop(); }
    // The living are gone as well.
    void Clear();
    OPERATIONS(Play, Stop, Clear)

    // From `Play` until the last particle is gone, here and below.
    bool IsPlaying() const { return isPlaying; }
    // Comes once each time that this ends, just before the object is destroyed.
    Event<Particles&> OnEnded;

    // The oldest first; what is written counts at once. `left` are the seconds that each has still to live.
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
    // On the children and what lies below them, hidden ones left out.
    std::vector<Particles*> Below() const;
    // From the lengths of the settings into the world.
    Matrix Place() const;
    void PaintPicture(Painter& painter, const Brush& brush, int picture) const;

    ParticleFlow flow;
    bool isPlaying = false;
};
