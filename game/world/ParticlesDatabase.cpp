/*
 * Looks up an effect in the current database and plays it through `ParticlesPlayer`.
 */
#include "game/world/ParticlesDatabase.h"

#include "game/core/motion/ParticlesPlayer.h"

Particles* ParticlesDatabase::GetParticles(ParticlesType type) {
    if (!Instance()) return nullptr;
    // If a type is listed twice, the first entry is used.
    const auto found = std::ranges::find(Instance()->particles, type, &ParticleType::type);
    return found == Instance()->particles.end() ? nullptr : found->ps.Get();
}

void ParticlesDatabase::PlayParticlesAt(ParticlesType type, Vector3 position, SceneObject* parent, bool destroyAfter) {
    ParticlesPlayer::PlayParticlesSimple(GetParticles(type), position, parent, destroyAfter);
}
