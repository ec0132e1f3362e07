// Finds a room's particle effects by their type.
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

    // Null if the scene has no particle database, or the database has no effect of this type.
    static Particles* GetParticles(ParticlesType type);
    static void PlayParticlesAt(ParticlesType type, Vector3 position, SceneObject* parent = nullptr,
                                bool destroyAfter = true);
};
