// The chained present that contains the portal. It has two locks, each of which opens when a certain pet has grown up.
// Open locks aren't saved, because they follow from the saved pets.
#pragma once

#include "game/economy/PortalData.h"
#include "game/world/boxes/KeyedBox.h"

class PortalBox : public KeyedBox {
public:
    // Effects at the locks. Left and right are seen from the box, not from the player; the right lock is
    // `BoxTrack::FirstLock`.
    Needed<SceneObject> rightLockParticles, leftLockParticles;
    Needed<SceneObject> starFxPrefab;
    AUTHORED(KeyedBox, rightLockParticles, leftLockParticles, starFxPrefab)

    // Shows the box with the locks that are still closed.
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
