/*
 * Plays particles and sounds in sequences that wait between their steps. The public play methods
 * start a sequence and return at once, and StopEffects ends whatever still waits or plays.
 */
#include "game/core/motion/ParticleEffects.h"

#include "engine/system/Log.h"

void ParticleEffects::PlayEffects() {
    Start(PlayingAll());
}
void ParticleEffects::PlayStartEffects() {
    Start(Playing(startParticles));
}
void ParticleEffects::PlayEndEffects() {
    Start(Playing(endParticles));
}

Sequence ParticleEffects::PlayingAll() {
    // Waits for the whole start effect, including the `delay` before its second sound, even if it
    // has no second sound.
    co_await Playing(startParticles);
    PlayEndEffects();
}

// `effect` is a copy, so changes to the component's settings during the waits don't affect a
// running sequence.
Sequence ParticleEffects::Playing(ParticlesWithSfx effect) {
    co_await effect.startDelay;
    for (Particles* particles : effect.particles)
        if (particles) particles->Play();
    PlaySettings settings;
    if (effect.isSpatial) settings.x = Object()->Position().x;
    if (effect.sfx) audioSource = SoundController::PlaySound(effect.sfx, settings);
    co_await effect.delay;
    if (effect.delayedSfx) delayedAudioSource = SoundController::PlaySound(effect.delayedSfx, settings);
}

void ParticleEffects::StopEffects() {
    // Sequences stop first; otherwise one that is still waiting could start particles or sounds
    // after this method has silenced them.
    StopSequences();
    for (const ParticlesWithSfx* effect : {&startParticles, &endParticles})
        for (Particles* particles : effect->particles)
            if (particles) particles->Stop();
    audioSource.Stop();
    delayedAudioSource.Stop();
}

bool ParticlesController::HasParticles() const {
    if (particles.empty()) Log::Error("Particles not found " + Object()->Name());
    return !particles.empty();
}

void ParticlesController::Play() {
    if (!HasParticles()) return;
    for (const Ref<Particles>& effect : particles)
        if (effect) effect->Play();
}

void ParticlesController::SetScale(Vector3 scale) {
    if (!HasParticles()) return;
    for (const Ref<Particles>& effect : particles)
        if (effect) effect->Object()->SetLocalScale(scale);
}
