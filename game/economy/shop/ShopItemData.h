// A pet in a simpler list than the shop's tab, whose entries are plain objects. The first child of an entry's first
// child is the picture, named after the pet; its last child is the price button, with the price on its own last child.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/economy/UnicornSpawnData.h"

struct ShopItemData {
    std::string name;
    int price = 0;  // half of it is shown
    Needed<SceneObject> uiGO;
    std::shared_ptr<UnicornSpawnData> spawnData;
    bool canPurchase = false, owned = false;
    RECORD(name, price, uiGO, spawnData, canPurchase, owned)

    int ShownPrice() const { return price / 2; }
    void InitShopButton() const;
    // Both bring the egg, once. Who calls them has taken the coins.
    void Buy();
    void Claim();

private:
    SceneObject* PriceButton() const { return uiGO->Children().back(); }
};
