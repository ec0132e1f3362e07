// The present that holds the wardrobe. One of its three locks falls for each of the first three pets that grow up, and
// the camera flies there to watch. How many are off is not saved: the grown pets tell.
#pragma once

#include "game/world/boxes/LockedBox.h"

class DressUpBox : public LockedBox {
public:
    Needed<SceneObject> firstLockParticles, secondLockParticles, thirdLockParticles;  // hidden, each at its lock
    std::shared_ptr<Artwork> eggSprite;                                               // on all three locks
    AUTHORED(LockedBox, firstLockParticles, secondLockParticles, thirdLockParticles, eggSprite)

    static constexpr int LOCKS = 3;

    void Init() override;
    bool AllLocksUnlocked() const override { return unlockedCount >= LOCKS; }
    // The lock with this number falls; it doesn't wait for the one before.
    void UnlockLock(int unlockedAnimalsCount);

private:
    Sequence Zooming(BoxAnimationList lock);
    void SendCameraBack();
    SceneObject& ParticlesOf(BoxTrack lock) const;
    void OnUnlockAnimationComplete();

    int unlockedCount = 0;
    float cameraCameFrom = 0;
    bool lockImagesInitiated = false;
};
