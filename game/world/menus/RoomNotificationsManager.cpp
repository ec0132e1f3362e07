/*
 * Looks for news about games and the shop and shows it in the bubble of the matching type. Closed
 * popups, new pets, changed unlock conditions and coins lead to `TryShowNotificationOfType`, which
 * finds the bubble, asks `NewsOfType` for a picture and shows or hides the bubble by the result.
 * Opening the games menu or the shop hides the bubble that belongs to it. Coin changes only set a
 * flag, which `OnLateUpdate` turns into a single check.
 */
#include "game/world/menus/RoomNotificationsManager.h"

#include "engine/system/Log.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/utility/RandomHelper.h"
#include "game/dance/floor/room/ForceDance.h"
#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalController.h"
#include "game/world/menus/GamesPopup.h"

static IShopNews* ShopOfScene() {
    return PopupsManager::TryGetPopupOfType<IShopNews>(Popups::Shop);
}

static std::shared_ptr<Artwork> NewsOfType(NotificationType type) {
    if (GamesPopup* menu = GamesPopup::OfScene(); menu && type == NotificationType::NewGame)
        return menu->TryGetNotifiedGame();
    IShopNews* shop = ShopOfScene();
    // A request for a new game also ends here with null if the scene has no games menu.
    if (!shop || type != NotificationType::NewShopItem) return nullptr;
    // Before dancing is unlocked, the player can only open the shop's tab with the eggs, so don't announce the other
    // tabs.
    if (UnlockConditionsManager::IsConditionAchieved(UnlockCondition::Dancing))
        if (auto tab = shop->TryGetNotifiedShopTab()) return tab;
    // Also reached after dancing is unlocked if no tab has news, so an affordable egg is the
    // second choice.
    return shop->TryGetAvailableEggToBuy();
}

// --- Showing and hiding

void RoomNotificationsManager::TryShowNotifications() {
    if (Instance()) Instance()->TryShowAnyNotifications();
}

void RoomNotificationsManager::TryHideNotifications() {
    if (!Instance()) return;
    for (const auto& bubble : Instance()->notifications) bubble->Hide();
}

NewItemNotification* RoomNotificationsManager::Find(NotificationType type) const {
    for (const auto& bubble : notifications)
        if (bubble->notificationType == type) return bubble;
    Log::Error("Notification " + std::string(NameOf(type)) + " not found in RoomNotificationsManager!");
    return nullptr;
}

void RoomNotificationsManager::TryShowAnyNotifications() {
    // Looks at the bubbles of all types, whereas a direct call of `TryShowNotificationOfType`
    // stops only for a visible bubble of its own type.
    if (std::ranges::any_of(notifications, [](const auto& bubble) { return bubble->IsShowing(); })) return;
    // The random order gives each type a chance to come first when several have news; the first
    // success ends the search.
    for (const auto& bubble : RandomHelper::GetReorderedList(notifications))
        if (TryShowNotificationOfType(bubble->notificationType)) return;
}

// Returns true only if this call has made the bubble appear. A bubble that was already visible
// gives false and stays as it is.
bool RoomNotificationsManager::TryShowNotificationOfType(NotificationType type) {
    NewItemNotification* bubble = Find(type);
    if (!bubble || bubble->IsShowing() || PopupsManager::HasActivePopup() || ForceDance::IsForceDanceWorking())
        return false;
    // A hidden button must not get a bubble: the bubble would never end and would block all others.
    const auto picture = bubble->Object()->IsShown() ? NewsOfType(type) : nullptr;
    picture ? bubble->Show(picture) : bubble->HidePermanent();
    return picture != nullptr;
}

void RoomNotificationsManager::TryHideNotificationOfType(NotificationType type) {
    if (NewItemNotification* bubble = Find(type); bubble && bubble->IsShowing()) bubble->Hide();
}

// --- Events

void RoomNotificationsManager::OnEnable() {
    for (const auto& bubble : notifications)
        bubble->OnCanBeEnabled.Add(this, [this](NotificationType type) { TryShowNotificationOfType(type); });
    UnlockConditionsManager::OnConditionChanged().Add(this, &RoomNotificationsManager::OnUnlockConditionChanged);
    CoinsBar::OnCoinsCountChanged->Add(this, [this](int) { coinsChanged = true; });
    AnimalController::OnNewAnimalAdded->Add(this, [this] { TryShowNotificationOfType(NotificationType::NewShopItem); });
    PopupsManager::OnPopupShow->Add(this, &RoomNotificationsManager::OnPopupShow);
    PopupsManager::OnPopupHide->Add(this, &RoomNotificationsManager::TryShowAnyNotifications);
}

void RoomNotificationsManager::OnDisable() {
    for (const auto& bubble : notifications)
        if (bubble) bubble->OnCanBeEnabled.Remove(this);
    UnlockConditionsManager::OnConditionChanged().Remove(this);
    CoinsBar::OnCoinsCountChanged->Remove(this);
    AnimalController::OnNewAnimalAdded->Remove(this);
    PopupsManager::OnPopupShow->Remove(this);
    PopupsManager::OnPopupHide->Remove(this);
}

void RoomNotificationsManager::OnLateUpdate() {
    // The flag is cleared before the work, so a coin change during the work is kept for the next
    // frame.
    if (!std::exchange(coinsChanged, false)) return;
    if (IShopNews* shop = ShopOfScene()) shop->RefreshSoon();
    TryShowNotificationOfType(NotificationType::NewShopItem);
}

void RoomNotificationsManager::OnUnlockConditionChanged(UnlockCondition condition, bool achieved) {
    if (GamesPopup* menu = GamesPopup::OfScene()) menu->UnlockConditionChanged(condition);
    const bool opensShopTabs = condition == UnlockCondition::Dancing && achieved;
    // News in the shop goes first when dancing is unlocked. If no shop bubble appears, or another
    // condition has changed, the games get their turn.
    if (opensShopTabs && TryShowNotificationOfType(NotificationType::NewShopItem)) return;
    TryShowNotificationOfType(NotificationType::NewGame);
}

void RoomNotificationsManager::OnPopupShow(Popups popup) {
    if (popup == Popups::Games) TryHideNotificationOfType(NotificationType::NewGame);
    if (popup == Popups::Shop) TryHideNotificationOfType(NotificationType::NewShopItem);
}
