/*
 * Keeps the price and state of one item's lock, and lets the item go only after the coins have
 * been paid.
 */
#include "game/styling/wardrobe/DressUpLock.h"

#include "engine/system/Log.h"
#include "game/economy/CoinsBar.h"

bool DressUpLock::TrySetLock(const ILockableDressUp& data) {
    // Leaves the tag and the stored price untouched.
    if (data.LockType() != DressUpLockType::Coins) return false;
    currentLockType = DressUpLockType::Coins;
    currentPrice = data.Price();
    activePrice->SetShown(CoinsBar::CanBuy(currentPrice));
    inactivePrice->SetShown(!CoinsBar::CanBuy(currentPrice));
    priceText->SetText(std::to_string(currentPrice));
    parent->Show();
    return true;
}

void DressUpLock::TryUnlock(const std::function<void()>& onCompleted) {
    if (currentLockType == DressUpLockType::Unlocked) return Log::Info("Lock already unlocked");
    if (!CoinsBar::TrySpend(currentPrice, "DressUp")) return;
    // The lock is already open when the callback runs, so code called from there sees the item as
    // unlocked. A failed payment changes nothing here.
    UnlockNoCallback();
    onCompleted();
}

void DressUpLock::UnlockNoCallback() {
    parent->Hide();
    currentLockType = DressUpLockType::Unlocked;
}

void DressUpLock::DevMenuShowLockCommand(bool show) {
    parent->SetShown(show && currentLockType == DressUpLockType::Coins);
}
