// The shop's tabs with dance moves and with formations: each has a list and a preview stage. After a won battle, the
// prize is unlocked here.
#pragma once

#include "game/core/motion/DanceUIParticle.h"
#include "game/economy/shop/DanceMinigameHint.h"
#include "game/economy/shop/ShopItemDisplay.h"
#include "game/economy/shop/ShopTab.h"

class DanceShopTab : public ShopTab {
public:
    std::vector<std::shared_ptr<MoveItemData>> itemsData;
    Needed<MoveShopItem> itemTemplate;
    Needed<ScrollView> list;
    Needed<ShopItemDisplay> display;
    Needed<DanceUIParticle> unlockItemEffect;
    SoundClips unlockItemSound;  // all these sounds are played together
    Ref<DanceMinigameHint> hintBubble;
    AUTHORED(ShopTab, itemsData, itemTemplate, list, display, unlockItemEffect, unlockItemSound, hintBubble)

    void Initialize() override;
    void RefreshTab() override;

    // Returns the prize of this level of the dance battle, or null if the prize doesn't belong to this tab.
    std::shared_ptr<MoveItemData> TryGetLockedItem(int level) const;
    void ShowReward(std::string_view itemName, std::function<void()> then);
    bool IsShowingReward() const { return unlocking.IsRunning(); }
    // Ends the unlock animation immediately and calls its callback.
    void FinishReward();

private:
    void ManageHint(bool show);
    Sequence Unlocking(Ref<MoveShopItem> reward);
    Sequence ScrollingTo(Ref<MoveShopItem> item);

    std::vector<Ref<MoveShopItem>> shopItems;
    bool initialized = false;
    SequenceHandle unlocking;
    std::function<void()> onComplete;
};
