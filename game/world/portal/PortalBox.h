// The chained present that contains the portal, with one lock for each of two pets. Its state isn't saved but follows
// from the grown pets.
#pragma once

#include "game/economy/PortalData.h"
#include "game/world/boxes/KeyedBox.h"

class PortalBox : public KeyedBox {
public:
    // Left and right from the box's own point of view. The right lock is the first one.
    Needed<SceneObject> rightLockParticles, leftLockParticles;
    Needed<SceneObject> starFxPrefab;
    AUTHORED(KeyedBox, rightLockParticles, leftLockParticles, starFxPrefab)

    // Shows the box.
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
