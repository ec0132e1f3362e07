/*
 * Copies an effect to a position, attaches the copy to a parent if there is one, decides what
 * happens at its end and then plays it. A null effect is ignored, and then the callback isn't
 * called either.
 */
#include "game/core/motion/ParticlesPlayer.h"

#include "engine/scene/SceneObject.h"

static Particles* CopyTo(const Ref<Particles>& target, Vector3 location, SceneObject* parent) {
    Particles* copy = CopyAt(target, location);
    if (parent) copy->Object()->SetParent(parent);
    return copy;
}

void ParticlesPlayer::PlayParticlesSimple(const Ref<Particles>& target, Vector3 targetLocation, SceneObject* parent,
                                          bool destroyAfterPlaying) {
    if (!target) return;
    Particles* copy = CopyTo(target, targetLocation, parent);
    copy->atEnd = destroyAfterPlaying ? ParticlesEnd::DestroyObject : ParticlesEnd::Stay;
    copy->Play();
}

void ParticlesPlayer::PlayParticlesCallback(const Ref<Particles>& target, Vector3 targetLocation, SceneObject* parent,
                                            std::function<void()> callback) {
    if (!target) return;
    Particles* copy = CopyTo(target, targetLocation, parent);
    // Set after the parent, so that the parent's tilt doesn't decide the rotation; (1, 0, 0, 0)
    // means unrotated.
    copy->Object()->SetRotation(Quaternion(1, 0, 0, 0));
    copy->atEnd = ParticlesEnd::Stay;
    if (callback) copy->OnEnded.Add([callback = std::move(callback)](Particles&) { callback(); });
    copy->Play();
}
