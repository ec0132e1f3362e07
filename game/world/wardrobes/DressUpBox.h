// The locked box that contains the wardrobe. Each of the first three pets that grow up opens one of the three locks,
// while the camera shows the box.
#pragma once

#include "game/world/boxes/LockedBox.h"

class DressUpBox : public LockedBox {
public:
    // Effects at the locks, each hidden until its lock opens.
    Needed<SceneObject> firstLockParticles, secondLockParticles, thirdLockParticles;
    std::shared_ptr<Artwork> eggSprite;  // shown on each of the box's locks
    AUTHORED(LockedBox, firstLockParticles, secondLockParticles, thirdLockParticles, eggSprite)

    static constexpr int LOCKS = 3;

    void Init() override;
    bool AllLocksUnlocked() const override { return unlockedCount >= LOCKS; }
    // Opens one lock: the first lock for the player's first grown pet, the second for the second pet, and so on.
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
