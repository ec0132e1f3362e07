// The shop. It has a tab with pets and, once the player can dance, a tab with dance moves and one with formations. To
// add the shop to a scene, use templates/Shop/Popups.
#pragma once

#include "game/core/popups/PopupController.h"
#include "game/dance/moves/MoveItemData.h"
#include "game/economy/shop/ShopTab.h"
#include "game/world/menus/RoomNotificationsManager.h"

class DanceShopTab;
class UnicornShopTabBase;

class ShopPopup : public PopupController, public IShopNews {
public:
    enum Tab { Pets, Moves, Formations };

    Needed<Button> closeBtn;
    std::shared_ptr<Artwork> pressed, unpressed;  // images of the tabs' buttons
    std::vector<Ref<ShopTab>> tabs;               // in the order of `Tab`
    AUTHORED(PopupController, closeBtn, pressed, unpressed, tabs)

    // The shop of the current scene; null if it has none.
    static ShopPopup* OfScene();
    // Opens the shop and highlights the pets that the player must still raise, for example to open the portal.
    static void ShowKeys(const std::vector<UnicornTypes>& keys);

    // Creates the shop's entries, only once. That takes half a frame, so rooms call it while they are loading.
    void Initialize();
    void RefreshShop();
    void RefreshSoon() override { isStale = true; }
    std::shared_ptr<Artwork> TryGetAvailableEggToBuy() override;
    std::shared_ptr<Artwork> TryGetNotifiedShopTab() override;
    void EnableTab(int index);

    // --- Pets
    UnicornShopTabBase& UnicornTab();
    void ShowNecessaryEggs(const std::vector<UnicornTypes>& types, AnimalLifeTypes lifeType, bool alwaysNotify);

    // --- The tutorial
    // During the tutorial, the player can't close the shop. A tap on the tutorial's pet calls a callback and buys
    // nothing.
    void SetTutorialMode(bool enabled);
    void SetTutorialZumbleCallback(UnicornTypes type, std::function<void()> callback);
    void SetTutorialZumble(UnicornTypes type) { SetTutorialZumbleCallback(type, {}); }
    SceneObject* GetZumbleTransform(UnicornTypes type);
    std::shared_ptr<Artwork> GetAnimalThumbnail(UnicornTypes type);
    // The callback is called when the player opens the shop with the room's button; during the tutorial, only the first
    // time.
    void ListenToShopOpenAction(std::function<void()> callback) { OnShopOpen = std::move(callback); }
    void HandleShopOpened();

    // --- Moves and formations
    // Returns the move or formation that the player wins in this level of the dance battle, or null.
    std::shared_ptr<MoveItemData> TryGetLockedMoveItem(int level) const;
    // Scrolls the open shop to the item and plays its unlock animation. Calls `onComplete` afterwards, or when the
    // player closes the shop.
    void PrepareReward(std::string_view itemName, std::function<void()> onComplete);
    // Saves the move or formation as owned, but takes no coins. The caller must do that; `price` isn't used.
    static void Buy(std::string_view key, int price);
    // Shows the item's preview instead of the shop.
    static void ShowItem(const MoveItemData& item);
    static std::string FixStringForFormation(std::string_view text);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;
    void OnClose() override;

private:
    void ButtonPressed(int index);
    void EnableDanceShops(bool state);
    DanceShopTab* DanceTab(int index) const;
    bool IsShowingReward() const;

    bool initialized = false, isTutorialMode = false;
    bool isStale = true;
    int currentTab = Pets;
    std::function<void()> OnShopOpen;
};
