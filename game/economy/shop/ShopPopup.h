// The shop: a tab of pets and, once dancing is open, one of moves and one of formations. It answers what is new in it
// while it is closed, too. A scene gets it, with the preview of what was bought, from templates/Shop/Popups.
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
    std::shared_ptr<Artwork> pressed, unpressed;  // the button of a tab
    std::vector<Ref<ShopTab>> tabs;               // in the order of Tab
    AUTHORED(PopupController, closeBtn, pressed, unpressed, tabs)

    // The one among the popups of this scene, or none.
    static ShopPopup* OfScene();
    // For a lock that was tapped: opens the shop and points at those of its keys that have not grown up here.
    static void ShowKeys(const std::vector<UnicornTypes>& keys);

    // Makes the entries, once. That takes half a frame, so a room has it done behind the curtain.
    void Initialize();
    void RefreshShop();
    void RefreshSoon() override { isStale = true; }
    std::shared_ptr<Artwork> TryGetAvailableEggToBuy() override;
    std::shared_ptr<Artwork> TryGetNotifiedShopTab() override;
    void EnableTab(int index);

    // --- Pets
    UnicornShopTabBase& UnicornTab();
    void ShowNecessaryEggs(const std::vector<UnicornTypes>& types, AnimalLifeTypes lifeType, bool alwaysNotify);

    // --- For a lesson. Meanwhile there is no way out but one pet, which calls back in place of being bought.
    void SetTutorialMode(bool enabled);
    void SetTutorialZumbleCallback(UnicornTypes type, std::function<void()> callback);
    void SetTutorialZumble(UnicornTypes type) { SetTutorialZumbleCallback(type, {}); }
    SceneObject* GetZumbleTransform(UnicornTypes type);
    std::shared_ptr<Artwork> GetAnimalThumbnail(UnicornTypes type);
    // Called whenever the room's button opens the shop; in a lesson only the first time.
    void ListenToShopOpenAction(std::function<void()> callback) { OnShopOpen = std::move(callback); }
    void HandleShopOpened();

    // --- Moves and formations
    // What this level of the dance battle wins, or none.
    std::shared_ptr<MoveItemData> TryGetLockedMoveItem(int level) const;
    // In the open shop: turns to the item and unlocks it before the player's eyes. `onComplete` comes once, also if she
    // closes the shop before the end.
    void PrepareReward(std::string_view itemName, std::function<void()> onComplete);
    // Makes an item the player's, who has paid for it.
    static void Buy(std::string_view key, int price);
    // Puts the item's preview in the shop's place.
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
    int previousBtnIndex = Pets;
    std::function<void()> OnShopOpen;
};
