// Base class for tests of the shop in the main room.
#pragma once

#include "game/core/popups/PopupsManager.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/shop/ShopPopup.h"
#include "tests/game/world/menus/MenuRoom.h"

class ShopRoom : public MenuRoom {
protected:
    // Needs a scene that contains the shop, since the result is dereferenced unchecked.
    static ShopPopup& Shop() { return *ShopPopup::OfScene(); }
    static SceneObject* InShop(const std::string& path) { return At("Popups/ShopPopups/Shop/" + path); }
    static bool IsOpen() { return Shop().Object()->IsShown(); }
    static void OpenShop() { Tap(At("Interface/Shop")); }
    static void EnterShop(int coins, std::initializer_list<UnicornTypes> grown = {UnicornTypes::SmallBlue}) {
        // The coins are saved before the room is entered, so that the game starts with them.
        SavedData::SetInt("Coins", coins);
        EnterWith(grown);
        OpenShop();
    }
    // Opens a fake dance battle scene that contains only the shop.
    static void EnterBattle() {
        // The popup must be registered under its type for `ShowPopup` to find it, and the object
        // names must match the path in `InShop`.
        Scene::Build(R"({"objects": [{"name": "Popups", "Canvas": {}, "children": [{"template": "Shop/Popups"}],
            "PopupsManager": {"popups": [{"popupType": "Shop", "popup": "ShopPopups/Shop"}]}}]})",
                     "Dancing");
        Advance(0.1);
    }
    static bool IsInView(SceneObject* entry) {
        const Rect list = entry->GetInParents<ScrollView>()->Get<Rectangle>()->Bounds();
        const Rect card = entry->Get<Rectangle>()->Bounds();
        // Only the height matters, as the list scrolls vertically. A card that is cut off at
        // either edge counts as out of view.
        return card.Min().y >= list.Min().y && card.Max().y <= list.Max().y;
    }
};
