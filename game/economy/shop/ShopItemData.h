// A pet in a simple shop list. The first child of the first child of `uiGO` is the image, named after the pet. The last
// child of `uiGO` is the price button, whose own last child shows the price.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/economy/UnicornSpawnData.h"

struct ShopItemData {
    std::string name;
    int price = 0;  // in coins; the player sees and pays only half of it
    Needed<SceneObject> uiGO;
    std::shared_ptr<UnicornSpawnData> spawnData;
    bool canPurchase = false, owned = false;
    RECORD(name, price, uiGO, spawnData, canPurchase, owned)

    int ShownPrice() const { return price / 2; }
    void InitShopButton() const;
    // `Buy` and `Claim` add the egg to the room, but only once. The caller must take the coins.
    void Buy();
    void Claim();

private:
    SceneObject* PriceButton() const { return uiGO->Children().back(); }
};
