// What happens in the room whenever a lock opens: the buttons fade out, touches are disabled, the camera moves to the
// lock, and usually a pet runs there. If several locks open at the same time, touches are enabled after the last one.
//
//     co_await UnlockSequence::Begin(this);
//     co_await UnlockSequence::RunToLock(pet, spot, camTarget, cameraMoveSpeed);
//     ...                                      // the lock falls
//     pet->EndManualControl();
//     co_await UnlockSequence::End(this);
//
// When the player leaves the room, all these sequences end.
#pragma once

#include "engine/scene/Component.h"
#include "game/pets/figures/AnimationNames.h"

class BaseAnimalBehaviour;

class UnlockSequence {
public:
    // Hides the buttons and disables touches. Then waits a moment, so that the player can see why the lock opens, for
    // example that a pet has just grown up.
    static Sequence Begin(Ref<Component> owner);
    // Ends the sequence. If it was the last one, the close-up ends, the buttons appear, and touches are enabled a
    // second later.
    static Sequence End(Ref<Component> owner);
    // Called instead of `End` if another scene follows: the buttons stay hidden, and touches stay disabled.
    static void Forget(const Component& owner);
    static bool Runs(const Component& owner);

    // Moves the camera to the target within this time.
    static void Watch(SceneObject* target, float seconds);
    // The pet runs straight to `spot` while the camera moves to `camTarget`. The pet then stays there until
    // `EndManualControl` is called.
    static Sequence RunToLock(Ref<BaseAnimalBehaviour> pet, Vector3 spot, Ref<SceneObject> camTarget, float speed,
                              Animations gait = Animations::Run);
    // Moves other pets out of the way: pets near `spot`, or farther right, are put to the left of `spot` and stopped.
    static void StopOtherMovingAnimals(const BaseAnimalBehaviour& pet, Vector3 spot);
};
