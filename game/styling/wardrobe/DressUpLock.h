// The price tag on an item that hasn't been bought yet. It shows whether the player has enough coins, and a tap buys
// the item immediately.
#pragma once

#include "engine/draw/text/Label.h"
#include "game/styling/Clothes.h"

class DressUpLock : public Component {
public:
    Needed<SceneObject> parent;                      // contains everything visible
    Needed<SceneObject> activePrice, inactivePrice;  // shown with enough coins, and with too few
    Needed<Label> priceText;
    AUTHORED(Component, parent, activePrice, inactivePrice, priceText)

    // Returns false and stays hidden for an item without a price.
    bool TrySetLock(const ILockableDressUp& data);
    DressUpLockType GetLockType() const { return currentLockType; }

    // Pays, removes the price tag and calls the function. With too few coins, the purse shows that, and nothing else
    // happens.
    void TryUnlock(const std::function<void()>& onCompleted);
    void UnlockNoCallback();  // removes the price tag without a payment

    void DevMenuShowLockCommand(bool show);

private:
    DressUpLockType currentLockType = DressUpLockType::Unlocked;
    int currentPrice = 0;
};
