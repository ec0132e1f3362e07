// What the falling of all locks has in common: the buttons fade, no finger counts, the camera goes there to watch, and
// mostly a key pet comes running. Several may overlap; the child has her room back when the last one has ended.
//
//     co_await UnlockSequence::Begin(this);
//     co_await UnlockSequence::RunToLock(pet, spot, camTarget, cameraMoveSpeed);
//     ...                                      // the lock falls
//     pet->EndManualControl();
//     co_await UnlockSequence::End(this);
//
// A sequence is gone with its owner, so a room that is left midway hands nothing on to the next.
#pragma once

#include "engine/scene/Component.h"
#include "game/pets/figures/AnimationNames.h"

class BaseAnimalBehaviour;

class UnlockSequence {
public:
    // Leaves the player time to see what has opened the lock, such as a pet that has just grown up.
    static Sequence Begin(Ref<Component> owner);
    // The last one brings back camera and buttons, and after a second the fingers. The others are over at once.
    static Sequence End(Ref<Component> owner);
    // For an owner that leads out of the room: nothing comes back.
    static void Forget(const Component& owner);
    static bool Runs(const Component& owner);

    // The camera closes in, and is there a little before so many seconds are over.
    static void Watch(SceneObject* target, float seconds);
    // The pet runs straight there, watched by the camera, and stays under manual control.
    static Sequence RunToLock(Ref<BaseAnimalBehaviour> pet, Vector3 spot, Ref<SceneObject> camTarget, float speed,
                              Animations gait = Animations::Run);
    // Whoever is free and stands near the spot or to the right of it is put somewhere to its left.
    static void StopOtherMovingAnimals(const BaseAnimalBehaviour& pet, Vector3 spot);
};
