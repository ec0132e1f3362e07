// Plays particle effects with sounds: first the start effect, then the end effect, each after its own delay.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/sound/SoundController.h"

struct ParticlesWithSfx {
    float startDelay = 0;  // seconds until `particles` and `sfx` start
    std::vector<Ref<Particles>> particles;
    std::shared_ptr<SoundClip> sfx;
    float delay = 0;  // seconds between the starts of `sfx` and `delayedSfx`
    std::shared_ptr<SoundClip> delayedSfx;
    bool isSpatial = false;  // true: the sounds come from the object's position

    RECORD(startDelay, particles, sfx, delay, delayedSfx, isSpatial)
};

class ParticleEffects : public Component {
public:
    ParticlesWithSfx startParticles, endParticles;
    AUTHORED(Component, startParticles, endParticles)

    void PlayEffects();  // plays the start effect, then the end effect
    void PlayStartEffects();
    void PlayEndEffects();
    void StopEffects();
    OPERATIONS(PlayEffects, PlayStartEffects, PlayEndEffects, StopEffects)

private:
    Sequence PlayingAll();
    Sequence Playing(ParticlesWithSfx effect);

    Voice audioSource, delayedAudioSource;
};

class ParticlesController : public Component {
public:
    std::vector<Ref<Particles>> particles;
    AUTHORED(Component, particles)

    void Play();
    void SetScale(Vector3 scale);
    OPERATIONS(Play)

private:
    bool HasParticles() const;
};
