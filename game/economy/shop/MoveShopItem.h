// A dance move or formation in the shop. The item shows its price or, for a prize of the dance battle, the level that
// unlocks it.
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
    std::shared_ptr<MoveItemData> itemData;
    AUTHORED(Component, boughtIcon, canBuyIcon, lockedIcon, freeIcon, title, priceText, buyButton, selectButton, icon,
             itemBG, itemData)

    // Raised by a tap on the item. The parameter is true if the player must still win the item.
    Event<bool> OnClick;
    Event<MoveShopItem&> OnSelect;

    void Init(std::shared_ptr<MoveItemData> data);
    std::string_view ItemName() const { return itemData ? itemData->Name() : ""; }
    int Price() const { return itemData->price / 2; }

    Look CurrentLook() const { return look; }
    void UpdateItem();
    // These functions only change how the item looks, for the animation that unlocks a prize.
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
