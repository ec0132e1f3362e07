// The chained present that contains the hair salon's entrance. It has one lock. Its state isn't saved but follows from
// the grown pets.
#pragma once

#include "game/economy/UnicornSpawnData.h"
#include "game/world/boxes/KeyedBox.h"

class HairColoringBox : public KeyedBox {
public:
    std::shared_ptr<UnicornSpawnData> unicornData;  // the pet that opens the lock
    Needed<SceneObject> lockParticles;
    AUTHORED(KeyedBox, unicornData, lockParticles)

    void Init() override;  // also shows the egg of that pet on the lock
    UnicornTypes UnicornToUnlockWith() const { return unicornData->unicornType; }
    void UnlockLock(BaseAnimalBehaviour& pet);
    bool AllLocksUnlocked() const override { return isUnlocked; }

protected:
    void OnTap() override;

private:
    bool isUnlocked = false;
};
