// A locked box that is opened by pets: each lock has a key pet, which comes running when it has grown up. A key appears
// over the box and the lock falls, while the room stands still and the camera watches.
#pragma once

#include "game/pets/figures/AnimationNames.h"
#include "game/world/boxes/LockedBox.h"

class BaseAnimalBehaviour;

class KeyedBox : public LockedBox {
public:
    Needed<SceneObject> keyPopup;  // hidden
    Needed<SceneObject> keyFxPrefab;
    Needed<SceneObject> camTarget;
    float cameraMoveSpeed = 3;  // of the pet, in units a second; the camera takes as long
    Animations gait = Animations::Run;
    AUTHORED(LockedBox, keyPopup, keyFxPrefab, camTarget, cameraMoveSpeed, gait)

    bool IsUnlockSequenceActive() const { return unlockSequenceInProgress; }

protected:
    void OnCreate() override;

    // `sparks` lie hidden at the lock. It counts as open for `AllLocksUnlocked` already.
    void OpenLock(BoxTrack lock, BaseAnimalBehaviour& pet, SceneObject& sparks);
    // For `Init`: the box is rid of its chains, and waits for a tap.
    void ShowUnchained();

private:
    Sequence Unlocking(BoxAnimationList lock, Ref<BaseAnimalBehaviour> pet, Ref<SceneObject> sparks);
    Sequence ShowingKey();
    void PutKeyAway();
    void ShakeOffChains();

    int fallingLocks = 0;
    Vector3 originalKeyPlace{0}, originalKeyScale{1};
};
