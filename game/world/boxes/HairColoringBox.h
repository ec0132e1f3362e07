// The present that holds the way to the hairdresser's, with one lock. Whether that is open is not saved: the grown pets
// tell.
#pragma once

#include "game/economy/UnicornSpawnData.h"
#include "game/world/boxes/KeyedBox.h"

class HairColoringBox : public KeyedBox {
public:
    std::shared_ptr<UnicornSpawnData> unicornData;  // its key pet
    Needed<SceneObject> lockParticles;
    AUTHORED(KeyedBox, unicornData, lockParticles)

    void Init() override;  // shows it
    UnicornTypes UnicornToUnlockWith() const { return unicornData->unicornType; }
    void UnlockLock(BaseAnimalBehaviour& pet);
    bool AllLocksUnlocked() const override { return isUnlocked; }

protected:
    void OnTap() override;

private:
    bool isUnlocked = false;
};
