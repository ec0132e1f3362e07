// The price tag on a thing that has not been bought yet. It shows whether the purse can pay, and a tap buys at once.
#pragma once

#include "engine/draw/text/Label.h"
#include "game/styling/Clothes.h"

class DressUpLock : public Component {
public:
    Needed<SceneObject> parent;                      // all that is seen of it
    Needed<SceneObject> activePrice, inactivePrice;  // the purse can pay, or can't
    Needed<Label> priceText;
    AUTHORED(Component, parent, activePrice, inactivePrice, priceText)

    // False, and nothing is shown, for a thing without a price.
    bool TrySetLock(const ILockableDressUp& data);
    DressUpLockType GetLockType() const { return currentLockType; }

    // Pays, and calls back. With too few coins the purse complains, and the lock stays.
    void TryUnlock(const std::function<void()>& onCompleted);
    void UnlockNoCallback();  // and without paying

    void DevMenuShowLockCommand(bool show);

private:
    DressUpLockType currentLockType = DressUpLockType::Unlocked;
    int currentPrice = 0;
};
