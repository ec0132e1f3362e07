// A pet in a simple shop list. `uiGO` is its entry on the screen: the first child contains the pet's image, whose
// object must have the pet's name. The last child is the button with the price.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/economy/UnicornSpawnData.h"

struct ShopItemData {
    std::string name;
    int price = 0;  // in half coins: 20 means 10 coins
    Needed<SceneObject> uiGO;
    std::shared_ptr<UnicornSpawnData> spawnData;
    bool canPurchase = false, owned = false;
    RECORD(name, price, uiGO, spawnData, canPurchase, owned)

    int ShownPrice() const { return price / 2; }
    void InitShopButton() const;
    // `Buy` and `Claim` give the player this pet's egg, unless the pet is already `owned`. The caller must take the
    // coins.
    void Buy();
    void Claim();

private:
    SceneObject* PriceButton() const { return uiGO->Children().back(); }
};
