// A chained present whose locks are opened by certain pets. When such a pet has grown up, it runs to the present, a key
// appears above it and the lock falls. Until then the camera shows the present, and the player can't scroll.
#pragma once

#include "game/pets/figures/AnimationNames.h"
#include "game/world/boxes/LockedBox.h"

class BaseAnimalBehaviour;

class KeyedBox : public LockedBox {
public:
    Needed<SceneObject> keyPopup;  // hidden at first
    Needed<SceneObject> keyFxPrefab;
    Needed<SceneObject> camTarget;
    float cameraMoveSpeed = 3;  // speed of the pet in units per second; the camera's movement takes the same time
    Animations gait = Animations::Run;
    AUTHORED(LockedBox, keyPopup, keyFxPrefab, camTarget, cameraMoveSpeed, gait)

    bool IsUnlockSequenceActive() const { return unlockSequenceInProgress; }

protected:
    void OnCreate() override;

    // Makes the pet run to this lock and open it. `sparks` is a hidden effect at the lock. `AllLocksUnlocked` must
    // already count the lock as open.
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
