// The present that holds the portal, with a lock for each of its two key pets. Which are open is not saved: the grown
// pets tell.
#pragma once

#include "game/economy/PortalData.h"
#include "game/world/boxes/KeyedBox.h"

class PortalBox : public KeyedBox {
public:
    // Right and left as the box sees them: its right lock is the first.
    Needed<SceneObject> rightLockParticles, leftLockParticles;
    Needed<SceneObject> starFxPrefab;
    AUTHORED(KeyedBox, rightLockParticles, leftLockParticles, starFxPrefab)

    // Shows it.
    void Init(std::shared_ptr<PortalData> data);
    void UnlockLock(bool isFirst, BaseAnimalBehaviour& pet);
    bool AllLocksUnlocked() const override { return isFirstUnlocked && isSecondUnlocked; }

    Sequence FlyUp();
    void PlayFx(Vector3 position) const { starFxPrefab->CopyAt(position); }
    Vector3 DefaultBoxFxPos() const { return Object()->ToWorld(starFxPrefab->LocalPosition()); }

protected:
    void OnTap() override;

private:
    using KeyedBox::Init;
    void Bob();

    std::shared_ptr<PortalData> portalData;
    bool isFirstUnlocked = false, isSecondUnlocked = false;
    float initialY = 0;
    int bob = -1;
};
