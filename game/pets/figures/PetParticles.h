// The sparkles of special pets. A type may have effects that run during some of its animations, or during all.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/save/PetTypes.h"
#include "game/pets/figures/AnimationNames.h"

class UnicornParticleSystem : public Component {
public:
    Ref<Particles> particles;
    bool spawnParticles = false;  // each start leaves a copy behind, which ends by itself
    bool loopOnly = false;        // nothing for one-shots
    bool changeRotation = false;  // the effect turns with the pet:
    bool z = true, y = false;     // about this axis,
    float leftRotation = 0, rightRotation = 0;
    bool flip = false;              // and its particles are mirrored
    bool decreaseLifetime = false;  // after a stop the living fade sooner, by this rate
    float lifetimeDecreaseRate = 1;
    std::vector<Ref<Particles>> otherParticles;  // follow the first one
    AUTHORED(Component, particles, spawnParticles, loopOnly, changeRotation, z, y, leftRotation, rightRotation, flip,
             decreaseLifetime, lifetimeDecreaseRate, otherParticles)

    void Play();
    void Stop();
    bool IsPlaying() const { return isPlaying; }  // started and not stopped; a burst may have ended since
    void SetDirection(Direction dir);
    void LoopParticles(bool loop);
    void DecreaseParticleLifetime();
    OPERATIONS(Play, Stop, DecreaseParticleLifetime)

private:
    std::vector<Particles*> All() const;

    bool isPlaying = false;
};

// One effect of one type.
struct UnicornAnimationParticles {
    Ref<UnicornParticleSystem> psPrefab;
    Ref<SceneObject> particlesParent;
    Vector3 particlesPos{0};
    std::vector<Animations> anims;                   // runs during these; none: during all
    std::vector<ZumbleAnimation> zumbleAnims;        // the same
    std::vector<ZumbleAnimation> transitionalAnims;  // neither start nor stop it
    RECORD(psPrefab, particlesParent, particlesPos, anims, zumbleAnims, transitionalAnims)

    Ref<UnicornParticleSystem> particles;  // the living copy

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
    std::vector<Ref<SceneObject>> gosToRemove;  // holders that go if the type has put nothing into them
    AUTHORED(Component, particles, gosToRemove)

    void Init(UnicornTypes unicornType);
    // Only what bodies do starts and stops effects.
    template <class T>
    void PlayParticles(T anim, bool loop, Direction direction, int track) {
        if (track != int(AnimationTrack::Body) || selected < 0) return;
        for (UnicornAnimationParticles& effect : particles[selected].animParticles)
            effect.TryPlay(anim, loop, direction);
    }

private:
    int selected = -1;  // which of `particles` is its type's
};
