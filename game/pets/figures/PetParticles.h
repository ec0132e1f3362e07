// The particle effects of special pet types. An effect runs during certain animations, or all the time.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/save/PetTypes.h"
#include "game/pets/figures/AnimationNames.h"

class UnicornParticleSystem : public Component {
public:
    Ref<Particles> particles;
    bool spawnParticles = false;  // each `Play` starts a copy of the effect, which is destroyed at its end
    bool loopOnly = false;        // the effect runs only during looping animations
    bool changeRotation = false;  // rotates the effect when the pet turns
    bool z = true, y = false;     // the axis of the rotation; if both are set, `z` is used
    float leftRotation = 0, rightRotation = 0;
    bool flip = false;              // mirrors the particles, too, when the pet turns
    bool decreaseLifetime = false;  // `Stop` shortens the life of the existing particles
    float lifetimeDecreaseRate = 1;
    // Effects below `particles` in the object tree, which start and stop together with it.
    std::vector<Ref<Particles>> otherParticles;
    AUTHORED(Component, particles, spawnParticles, loopOnly, changeRotation, z, y, leftRotation, rightRotation, flip,
             decreaseLifetime, lifetimeDecreaseRate, otherParticles)

    void Play();
    void Stop();
    // Returns true after `Play` until `Stop` is called, even if the effect was a single burst that has already ended.
    bool IsPlaying() const { return isPlaying; }
    void SetDirection(Direction dir);
    void LoopParticles(bool loop);
    void DecreaseParticleLifetime();
    OPERATIONS(Play, Stop, DecreaseParticleLifetime)

private:
    std::vector<Particles*> All() const;

    bool isPlaying = false;
};

// A particle effect of one pet type.
struct UnicornAnimationParticles {
    Ref<UnicornParticleSystem> psPrefab;
    Ref<SceneObject> particlesParent;
    Vector3 particlesPos{0};
    std::vector<Animations> anims;                   // the effect runs during these animations; empty: during all
    std::vector<ZumbleAnimation> zumbleAnims;        // clips that run the effect, such as a dance move; empty: all
    std::vector<ZumbleAnimation> transitionalAnims;  // these animations neither start nor stop the effect
    RECORD(psPrefab, particlesParent, particlesPos, anims, zumbleAnims, transitionalAnims)

    Ref<UnicornParticleSystem> particles;  // the pet's own copy of `psPrefab`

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
    // Scene objects for particle effects. `Init` destroys those that the pet doesn't need.
    std::vector<Ref<SceneObject>> gosToRemove;
    AUTHORED(Component, particles, gosToRemove)

    // Creates the effects of this pet type. May be called again for another type.
    void Init(UnicornTypes unicornType);
    // Starts the effects of a new body animation, and stops the others. Ignores animations of the face or wings.
    template <class T>
    void PlayParticles(T anim, bool loop, Direction direction, int track) {
        if (track != int(AnimationTrack::Body) || selected < 0) return;
        for (UnicornAnimationParticles& effect : particles[selected].animParticles)
            effect.TryPlay(anim, loop, direction);
    }

private:
    void RemoveEffects();

    int selected = -1;  // index of this pet's type in `particles`; -1: the pet has no effects
};
