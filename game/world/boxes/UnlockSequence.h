// The common part of all sequences in which a lock opens: the buttons fade out, touches are disabled, the camera moves
// to the lock, and usually a pet runs there. Sequences may overlap; the player can touch the room again when the last
// one has ended.
//
//     co_await UnlockSequence::Begin(this);
//     co_await UnlockSequence::RunToLock(pet, spot, camTarget, cameraMoveSpeed);
//     ...                                      // the lock falls
//     pet->EndManualControl();
//     co_await UnlockSequence::End(this);
//
// A sequence ends with its owner, so leaving the room has no effect on the next scene.
#pragma once

#include "engine/scene/Component.h"
#include "game/pets/figures/AnimationNames.h"

class BaseAnimalBehaviour;

class UnlockSequence {
public:
    // Waits first, so that the player can see why the lock opens, for example that a pet has just grown up.
    static Sequence Begin(Ref<Component> owner);
    // The last sequence ends the close-up, shows the buttons, and enables touches a second later. The others return
    // immediately.
    static Sequence End(Ref<Component> owner);
    // For an owner that leads to another scene: nothing is restored.
    static void Forget(const Component& owner);
    static bool Runs(const Component& owner);

    // Moves the camera to the target; it arrives shortly before this time is over.
    static void Watch(SceneObject* target, float seconds);
    // The pet runs straight to the spot, followed by the camera, and stays under manual control.
    static Sequence RunToLock(Ref<BaseAnimalBehaviour> pet, Vector3 spot, Ref<SceneObject> camTarget, float speed,
                              Animations gait = Animations::Run);
    // Moves idle pets near the spot or to its right to positions on its left, so that they aren't in the way.
    static void StopOtherMovingAnimals(const BaseAnimalBehaviour& pet, Vector3 spot);
};
