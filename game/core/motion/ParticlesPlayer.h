// Plays copies of particle effects at any position.
#pragma once

#include <functional>

#include "engine/draw/particles/Particles.h"

class ParticlesPlayer {
public:
    // Plays a copy of `target`, which may be null. With `destroyAfterPlaying`, the copy is destroyed when it has ended.
    static void PlayParticlesSimple(const Ref<Particles>& target, Vector3 targetLocation, SceneObject* parent = nullptr,
                                    bool destroyAfterPlaying = true);
    // Plays a copy of `target` and calls the callback when the effect has ended. The copy stays in the scene.
    static void PlayParticlesCallback(const Ref<Particles>& target, Vector3 targetLocation,
                                      SceneObject* parent = nullptr, std::function<void()> callback = {});
};
