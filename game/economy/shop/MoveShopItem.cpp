/*
 * Shows a move or formation as buyable, free, locked or bought, and handles taps on its two
 * buttons. `TrueLook` derives the state from the saved progress and `Show` draws it, while the
 * `Force` methods draw a state without changing any progress. Taps are reported through events, to
 * which the tab connects its preview and hint.
 */
#include "game/economy/shop/MoveShopItem.h"

#include "game/dance/battle/levels/CreatedLevels.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/shop/ShopPopup.h"

void MoveShopItem::Init(std::shared_ptr<MoveItemData> data) {
    itemData = std::move(data);
    Object()->SetName("MoveShopItem_" + itemData->displayTitle);
    title->SetText(itemData->displayTitle);
    icon->SetPicture(itemData->displayIcon);
    buyButton->OnClick.Add(this, &MoveShopItem::TryBuy);
    selectButton->OnClick.Add(this, &MoveShopItem::Select);
}

MoveShopItem::Look MoveShopItem::TrueLook() const {
    if (itemData->IsUnlocked()) return Look::Bought;
    if (!itemData->isUnlockedInMinigame) return Price() == 0 ? Look::Free : Look::Buyable;
    // The completed level must exceed `ribbonCount`: with a count of 3, the prize is still locked
    // at 3 and bought at 4.
    return DancingMinigameV2::CreatedLevels::GetCompletedDancingLevel() <= itemData->ribbonCount ? Look::Locked
                                                                                                 : Look::Bought;
}

void MoveShopItem::UpdateItem() {
    Show(TrueLook());
}

void MoveShopItem::Show(Look newLook) {
    look = newLook;
    // The order must match the enum `Look`, whose value is the index.
    const std::shared_ptr<Artwork> pictures[] = {canBuyIcon, freeIcon, lockedIcon, boughtIcon};
    buyButton->Get<Image>()->SetPicture(pictures[int(look)]);
    buyButton->interactable = look == Look::Buyable || look == Look::Free;
    priceText->Object()->SetShown(look == Look::Buyable || look == Look::Locked);
    priceText->SetText(std::to_string(look == Look::Locked ? itemData->ribbonCount : Price()));
}

void MoveShopItem::TryBuy() {
    // Raised before the checks, so a tap on a locked prize starts the hint although nothing is
    // bought.
    OnClick(look == Look::Locked);
    if (itemData->isUnlockedInMinigame || itemData->IsUnlocked()) return;
    // If the coins can't be spent, the item stays as it is.
    if (!CoinsBar::TrySpend(Price(), "MoveShopItem")) return;
    ShopPopup::Buy(ItemName(), Price());
    UpdateItem();
    ShopPopup::ShowItem(*itemData);
}

void MoveShopItem::Select() {
    OnSelect(*this);
    OnClick(look == Look::Locked);
    // Comes after `OnSelect`, in which the display removes the highlight of the previous item.
    Highlight();
}
