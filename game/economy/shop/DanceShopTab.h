// The shop's tab of moves, and that of formations: a list, and a stage beside it. After a won battle it is also where
// the prize is unlocked before the player's eyes.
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
    SoundClips unlockItemSound;  // all at once
    Ref<DanceMinigameHint> hintBubble;
    AUTHORED(ShopTab, itemsData, itemTemplate, list, display, unlockItemEffect, unlockItemSound, hintBubble)

    void Initialize() override;
    void RefreshTab() override;

    // What this level of the dance battle wins, if it is one of these.
    std::shared_ptr<MoveItemData> TryGetLockedItem(int level) const;
    void ShowReward(std::string_view itemName, std::function<void()> then);
    bool IsShowingReward() const { return unlocking.IsRunning(); }
    // At once, however far it has come.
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
