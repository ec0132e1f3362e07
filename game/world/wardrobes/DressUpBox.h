// The chained present that contains the wardrobe. Each of the first three pets that grow up opens one of its three
// locks, while the camera shows the present. Open locks aren't saved, because they follow from the number of grown
// pets.
#pragma once

#include "game/world/boxes/LockedBox.h"

class DressUpBox : public LockedBox {
public:
    // Effects at the locks, each hidden until its lock opens.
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
