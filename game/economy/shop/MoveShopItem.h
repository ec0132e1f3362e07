// One move or formation in the shop. Its button tells the price, that it is free, the level of the dance battle that
// wins it, or that it is the player's.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/ui/Button.h"
#include "game/dance/moves/MoveItemData.h"

class MoveShopItem : public Component {
public:
    enum class Look { Buyable, Free, Locked, Bought };

    std::shared_ptr<Artwork> boughtIcon, canBuyIcon, lockedIcon, freeIcon;
    Needed<Label> title, priceText;
    Needed<Button> buyButton, selectButton;
    Needed<Image> icon, itemBG;
    std::shared_ptr<MoveItemData> itemData;  // authored where no tab hands it one
    AUTHORED(Component, boughtIcon, canBuyIcon, lockedIcon, freeIcon, title, priceText, buyButton, selectButton, icon,
             itemBG, itemData)

    // It was tapped; true if it must still be won.
    Event<bool> OnClick;
    Event<MoveShopItem&> OnSelect;

    void Init(std::shared_ptr<MoveItemData> data);
    std::string_view ItemName() const { return itemData ? itemData->Name() : ""; }
    int Price() const { return itemData->price / 2; }

    Look CurrentLook() const { return look; }
    void UpdateItem();
    // For the moment of winning it, which shows the change whatever is saved.
    void ForceLocked() { Show(Look::Locked); }
    void ForceBought() { Show(Look::Bought); }

    void TryBuy();
    void Select();
    void Highlight() { itemBG->SetColor(WHITE); }
    void Unselect() { itemBG->SetColor({0, 0, 0, 0}); }

private:
    Look TrueLook() const;
    void Show(Look newLook);

    Look look = Look::Locked;
};
