// The chained present that contains the hair salon's entrance. It has one lock, which opens when a certain pet has
// grown up. The open lock isn't saved, because it follows from the saved pet.
#pragma once

#include "game/economy/UnicornSpawnData.h"
#include "game/world/boxes/KeyedBox.h"

class HairColoringBox : public KeyedBox {
public:
    std::shared_ptr<UnicornSpawnData> unicornData;  // the pet that opens the lock
    Needed<SceneObject> lockParticles;
    AUTHORED(KeyedBox, unicornData, lockParticles)

    void Init() override;  // also shows the egg of `unicornData` on the lock
    UnicornTypes UnicornToUnlockWith() const { return unicornData->unicornType; }
    void UnlockLock(BaseAnimalBehaviour& pet);
    bool AllLocksUnlocked() const override { return isUnlocked; }

protected:
    void OnTap() override;

private:
    bool isUnlocked = false;
};
