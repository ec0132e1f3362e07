// Plays copies of particle effects at any position.
#pragma once

#include <functional>

#include "engine/draw/particles/Particles.h"

class ParticlesPlayer {
public:
    // Does nothing if `target` is null. The copy destroys itself at its end, or stays, as requested.
    static void PlayParticlesSimple(const Ref<Particles>& target, Vector3 targetLocation, SceneObject* parent = nullptr,
                                    bool destroyAfterPlaying = true);
    // The copy stays in the scene; the callback is called when it has ended.
    static void PlayParticlesCallback(const Ref<Particles>& target, Vector3 targetLocation,
                                      SceneObject* parent = nullptr, std::function<void()> callback = {});
};
