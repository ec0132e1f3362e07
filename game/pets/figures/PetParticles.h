// The particle effects of special pets. A type may have effects that run during certain animations, or all the time.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/save/PetTypes.h"
#include "game/pets/figures/AnimationNames.h"

class UnicornParticleSystem : public Component {
public:
    Ref<Particles> particles;
    bool spawnParticles = false;  // each start creates a copy, which is destroyed when it has ended
    bool loopOnly = false;        // plays only with looping animations
    bool changeRotation = false;  // rotates the effect when the pet turns, with these settings:
    bool z = true, y = false;     // the axis; `z` has priority
    float leftRotation = 0, rightRotation = 0;
    bool flip = false;              // also mirrors the particles
    bool decreaseLifetime = false;  // after a stop, existing particles disappear sooner
    float lifetimeDecreaseRate = 1;
    std::vector<Ref<Particles>> otherParticles;  // on descendants of `particles`, which plays and stops them
    AUTHORED(Component, particles, spawnParticles, loopOnly, changeRotation, z, y, leftRotation, rightRotation, flip,
             decreaseLifetime, lifetimeDecreaseRate, otherParticles)

    void Play();
    void Stop();
    bool IsPlaying() const { return isPlaying; }  // between start and stop; a single burst may already have ended
    void SetDirection(Direction dir);
    void LoopParticles(bool loop);
    void DecreaseParticleLifetime();
    OPERATIONS(Play, Stop, DecreaseParticleLifetime)

private:
    std::vector<Particles*> All() const;

    bool isPlaying = false;
};

// One effect of one pet type.
struct UnicornAnimationParticles {
    Ref<UnicornParticleSystem> psPrefab;
    Ref<SceneObject> particlesParent;
    Vector3 particlesPos{0};
    std::vector<Animations> anims;                   // runs during these animations; empty: during all
    std::vector<ZumbleAnimation> zumbleAnims;        // the same for specific animations
    std::vector<ZumbleAnimation> transitionalAnims;  // these animations neither start nor stop it
    RECORD(psPrefab, particlesParent, particlesPos, anims, zumbleAnims, transitionalAnims)

    Ref<UnicornParticleSystem> particles;  // the copy that is playing

    void TryPlay(Animations anim, bool loop, Direction direction);
    void TryPlay(ZumbleAnimation anim, bool loop, Direction direction);
};

struct UnicornParticles {
    UnicornTypes unicornType = UnicornTypes::None;
    std::vector<UnicornAnimationParticles> animParticles;
    RECORD(unicornType, animParticles)
};

class UnicornParticlesController : public Component {
public:
    std::vector<UnicornParticles> particles;
    std::vector<Ref<SceneObject>> gosToRemove;  // parent objects that are destroyed if the type has no effect in them
    AUTHORED(Component, particles, gosToRemove)

    void Init(UnicornTypes unicornType);
    // Only body animations start and stop effects.
    template <class T>
    void PlayParticles(T anim, bool loop, Direction direction, int track) {
        if (track != int(AnimationTrack::Body) || selected < 0) return;
        for (UnicornAnimationParticles& effect : particles[selected].animParticles)
            effect.TryPlay(anim, loop, direction);
    }

private:
    int selected = -1;  // index in `particles` of the pet's own type; -1: none
};
