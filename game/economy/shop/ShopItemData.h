// A pet in a simple list without the components of the shop's tab. In each entry, the first child of the first child is
// the image, named after the pet, and the last child is the price button, whose own last child shows the price.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/economy/UnicornSpawnData.h"

struct ShopItemData {
    std::string name;
    int price = 0;  // half of it is shown and paid
    Needed<SceneObject> uiGO;
    std::shared_ptr<UnicornSpawnData> spawnData;
    bool canPurchase = false, owned = false;
    RECORD(name, price, uiGO, spawnData, canPurchase, owned)

    int ShownPrice() const { return price / 2; }
    void InitShopButton() const;
    // Both functions add the egg to the room, but only once. The caller must have taken the coins.
    void Buy();
    void Claim();

private:
    SceneObject* PriceButton() const { return uiGO->Children().back(); }
};
