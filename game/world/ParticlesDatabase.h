// The particle effects of a room by their type.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/flow/Singleton.h"

enum class ParticlesType { StarsExplode, PickupStars, Poof };

struct ParticleType {
    ParticlesType type = ParticlesType::StarsExplode;
    Ref<Particles> ps;
    RECORD(type, ps)
};

class ParticlesDatabase : public Singleton<ParticlesDatabase> {
public:
    std::vector<ParticleType> particles;
    AUTHORED(Singleton, particles)

    // Null if the scene has no table or the table no such effect.
    static Particles* GetParticles(ParticlesType type);
    static void PlayParticlesAt(ParticlesType type, Vector3 position, SceneObject* parent = nullptr,
                                bool destroyAfter = true);
};
