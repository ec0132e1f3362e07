// The price tag on an item that hasn't been bought yet. It shows whether the player has enough coins, and a tap buys
// the item immediately.
#pragma once

#include "engine/draw/text/Label.h"
#include "game/styling/Clothes.h"

class DressUpLock : public Component {
public:
    Needed<SceneObject> parent;  // contains all visible parts of the price tag
    // `activePrice` is shown if the player has enough coins, otherwise `inactivePrice`.
    Needed<SceneObject> activePrice, inactivePrice;
    Needed<Label> priceText;
    AUTHORED(Component, parent, activePrice, inactivePrice, priceText)

    // Shows the price of this item. Returns false and stays hidden if the item has no price.
    bool TrySetLock(const ILockableDressUp& data);
    DressUpLockType GetLockType() const { return currentLockType; }

    // Buys the item: pays, removes the price tag and calls the function. If the player has too few coins, only the
    // purse flashes.
    void TryUnlock(const std::function<void()>& onCompleted);
    void UnlockNoCallback();  // removes the price tag

    void DevMenuShowLockCommand(bool show);

private:
    DressUpLockType currentLockType = DressUpLockType::Unlocked;
    int currentPrice = 0;
};
