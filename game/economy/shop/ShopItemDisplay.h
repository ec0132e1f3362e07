// The stage next to a list of moves or formations. It shows the item that was tapped.
#pragma once

#include "game/economy/shop/MoveShopItem.h"
#include "game/pets/figures/MovePreview.h"

class ShopItemDisplay : public Component {
public:
    AUTHORED(Component)

    virtual void Select(MoveShopItem& item);
    virtual void ResetDisplay() {}

protected:
    // Neither display below overrides this method, so both drop their selection whenever they are
    // disabled. An override must call this one, or `Unselect` no longer runs.
    void OnDisable() override { Unselect(); }

private:
    void Unselect();

    Ref<MoveShopItem> currentItem;
};

class ShopItemImageDisplay : public ShopItemDisplay {
public:
    Needed<Image> display;
    AUTHORED(ShopItemDisplay, display)

    void Select(MoveShopItem& item) override;
    void ResetDisplay() override;

protected:
    // The reset belongs to the start of a showing, not to its end: disabling only unselects the
    // item, and the stage is reset when it is enabled again.
    void OnEnable() override { ResetDisplay(); }
};

class ShopItemAnimationDisplay : public ShopItemDisplay {
public:
    Needed<UnicornMoveAnimationsUI> anims;
    bool onEnableNoStopAnim = false;
    AUTHORED(ShopItemDisplay, anims, onEnableNoStopAnim)

    void Select(MoveShopItem& item) override;
    void ResetDisplay() override;

protected:
    void OnEnable() override;
};
