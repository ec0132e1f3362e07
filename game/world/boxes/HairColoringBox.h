// The locked box that contains the entrance to the hair salon. Its lock opens when a certain pet has grown up.
#pragma once

#include "game/economy/UnicornSpawnData.h"
#include "game/world/boxes/KeyedBox.h"

class HairColoringBox : public KeyedBox {
public:
    std::shared_ptr<UnicornSpawnData> unicornData;  // the lock opens when this pet has grown up
    Needed<SceneObject> lockParticles;
    AUTHORED(KeyedBox, unicornData, lockParticles)

    void Init() override;
    UnicornTypes UnicornToUnlockWith() const { return unicornData->unicornType; }
    void UnlockLock(BaseAnimalBehaviour& pet);
    bool AllLocksUnlocked() const override { return isUnlocked; }

protected:
    void OnTap() override;

private:
    bool isUnlocked = false;
};
