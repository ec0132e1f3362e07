/*
 * Init copies the effects that belong to a pet type and attaches them to the pet. TryPlay then
 * compares each new animation with an effect's list and starts or stops the effect, after passing
 * on the loop flag and the direction.
 */
#include "game/pets/figures/PetParticles.h"

#include "engine/scene/SceneObject.h"

// --- The effect

std::vector<Particles*> UnicornParticleSystem::All() const {
    std::vector<Particles*> all;
    if (particles) all.push_back(particles);
    for (const Ref<Particles>& other : otherParticles)
        if (other) all.push_back(other);
    return all;
}

void UnicornParticleSystem::Play() {
    if (!particles) return;
    if (spawnParticles) {
        // Each call makes an independent copy that is detached from the pet, stays where it was
        // started and destroys itself at its end. Stop therefore has no influence on it.
        Particles* copy = Copy(particles, Object());
        copy->atEnd = ParticlesEnd::DestroyObject;
        copy->Object()->SetParent(nullptr);
        copy->Object()->SetPosition(Object()->Position());
        copy->Play();
        return;
    }
    // This tests the current loop flag, so LoopParticles must be called before Play, as TryPlay
    // does.
    if (loopOnly && !particles->loop) return;
    particles->Play();
    isPlaying = true;
}

void UnicornParticleSystem::Stop() {
    if (spawnParticles || !particles) return;
    isPlaying = false;
    particles->Stop();
    if (decreaseLifetime) DecreaseParticleLifetime();
}

void UnicornParticleSystem::SetDirection(Direction dir) {
    if (dir == Direction::Neutral || !changeRotation || !particles) return;
    const bool right = dir == Direction::Right;
    const float angle = right ? rightRotation : leftRotation;
    // If both `z` and `y` are set, only the z angle changes.
    if (z)
        particles->shapeAngles.z = angle;
    else if (y)
        particles->shapeAngles.y = angle;
    if (flip) particles->startFlip = right ? 180.f : 0.f;
}

void UnicornParticleSystem::LoopParticles(bool loop) {
    for (Particles* system : All()) system->loop = loop;
}

void UnicornParticleSystem::DecreaseParticleLifetime() {
    // Shortens the remaining life of particles that are already in the air. With a rate of 0.5 and
    // a longest start life of 2, a particle with 1.6 seconds left keeps 0.4.
    for (Particles* system : All())
        for (Particle& particle : system->Living()) particle.left *= lifetimeDecreaseRate / system->startLife.high;
}

// --- When an effect plays

template <class T>
static bool Has(const std::vector<T>& list, T value) {
    return std::find(list.begin(), list.end(), value) != list.end();
}

void UnicornAnimationParticles::TryPlay(Animations anim, bool loop, Direction direction) {
    if (!particles) return;
    // An empty list matches every animation.
    if (!anims.empty() && !Has(anims, anim)) return particles->Stop();
    particles->LoopParticles(loop);
    particles->SetDirection(direction);
    particles->Play();
}

void UnicornAnimationParticles::TryPlay(ZumbleAnimation anim, bool loop, Direction direction) {
    if (!particles) return;
    if (zumbleAnims.empty() || Has(zumbleAnims, anim)) {
        particles->LoopParticles(loop);
        particles->SetDirection(direction);
        particles->Play();
    } else if (!Has(transitionalAnims, anim)) {
        // A transitional animation neither starts nor stops the effect, so an effect that is
        // running continues through it.
        particles->Stop();
    }
}

void UnicornParticlesController::RemoveEffects() {
    selected = -1;
    for (const UnicornParticles& type : particles)
        for (const UnicornAnimationParticles& effect : type.animParticles)
            if (effect.particles) effect.particles->Object()->Destroy();
}

void UnicornParticlesController::Init(UnicornTypes unicornType) {
    // Earlier copies are destroyed first, so that a repeated Init doesn't pile up effects.
    RemoveEffects();
    const SceneObject* pet = Object()->Parent();
    const bool mirrored = pet && pet->LocalScale().x < 0;
    for (size_t i = 0; i < particles.size(); i++) {
        if (particles[i].unicornType != unicornType) continue;
        // If several entries have this type, the effects of all of them are created, but
        // `selected` keeps the last index.
        selected = int(i);
        for (UnicornAnimationParticles& effect : particles[i].animParticles) {
            if (!effect.psPrefab) continue;
            effect.particles = Copy(effect.psPrefab, effect.particlesParent ? effect.particlesParent.Get() : Object());
            SceneObject* object = effect.particles->Object();
            object->SetLocalPosition(effect.particlesPos);
            Vector3 scale = object->LocalScale();
            // The sign depends only on the parent, not on the prefab: a width of -2 becomes 2
            // under an unmirrored pet and stays -2 under a mirrored one.
            scale.x = std::abs(scale.x) * (mirrored ? -1.f : 1.f);
            object->SetLocalScale(scale);
        }
    }
    // The exchange empties the list, so these holders are handled only once. A holder that still
    // has children is kept.
    for (const Ref<SceneObject>& holder : std::exchange(gosToRemove, {}))
        if (holder && holder->Children().empty()) holder->Destroy();
}
