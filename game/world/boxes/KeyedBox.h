// A chained present whose locks are opened by certain pets. When such a pet has grown up, it runs to the present, a key
// appears above it and the lock falls. Meanwhile, the camera shows the present, and touches are disabled.
#pragma once

#include "game/pets/figures/AnimationNames.h"
#include "game/world/boxes/LockedBox.h"

class BaseAnimalBehaviour;

class KeyedBox : public LockedBox {
public:
    Needed<SceneObject> keyPopup;  // hidden at first
    Needed<SceneObject> keyFxPrefab;
    Needed<SceneObject> camTarget;
    float cameraMoveSpeed = 3;  // despite its name, the speed of pets that run to the box, in units per second
    Animations gait = Animations::Run;
    AUTHORED(LockedBox, keyPopup, keyFxPrefab, camTarget, cameraMoveSpeed, gait)

    bool IsUnlockSequenceActive() const { return unlockSequenceInProgress; }

protected:
    void OnCreate() override;

    // Makes the pet run to this lock and open it. `sparks` is the hidden particle effect at the lock.
    // `AllLocksUnlocked` must already count this lock as open, or the chains stay on the box.
    void OpenLock(BoxTrack lock, BaseAnimalBehaviour& pet, SceneObject& sparks);
    // Shows the present without chains. The next tap opens it.
    void ShowUnchained();

private:
    Sequence Unlocking(BoxAnimationList lock, Ref<BaseAnimalBehaviour> pet, Ref<SceneObject> sparks);
    Sequence ShowingKey();
    void PutKeyAway();
    void ShakeOffChains();

    int fallingLocks = 0;
    Vector3 originalKeyPlace{0}, originalKeyScale{1};
};
