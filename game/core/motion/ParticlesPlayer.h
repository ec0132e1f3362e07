// Plays copies of particle effects where something happens.
#pragma once

#include <functional>

#include "engine/draw/particles/Particles.h"

class ParticlesPlayer {
public:
    // Nothing without a target. The copy clears itself away when it has ended, or stays.
    static void PlayParticlesSimple(const Ref<Particles>& target, Vector3 targetLocation, SceneObject* parent = nullptr,
                                    bool destroyAfterPlaying = true);
    // The copy stays; the callback decides what becomes of it.
    static void PlayParticlesCallback(const Ref<Particles>& target, Vector3 targetLocation,
                                      SceneObject* parent = nullptr, std::function<void()> callback = {});
};
