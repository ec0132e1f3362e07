// The chained present that contains the wardrobe. One of its three locks opens for each of the first three grown pets,
// while the camera shows it. Its state isn't saved but follows from the grown pets.
#pragma once

#include "game/world/boxes/LockedBox.h"

class DressUpBox : public LockedBox {
public:
    // Hidden at first, one at each lock.
    Needed<SceneObject> firstLockParticles, secondLockParticles, thirdLockParticles;
    std::shared_ptr<Artwork> eggSprite;  // shown on all three locks
    AUTHORED(LockedBox, firstLockParticles, secondLockParticles, thirdLockParticles, eggSprite)

    static constexpr int LOCKS = 3;

    void Init() override;
    bool AllLocksUnlocked() const override { return unlockedCount >= LOCKS; }
    // Opens the lock with this number, even if the previous one hasn't been opened yet.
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
