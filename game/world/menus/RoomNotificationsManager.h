// Announces what is new: an unlocked game, an egg that the player can buy, a new item in the shop. It chooses the image
// for the bubble next to each button, and hides the bubble when the player opens the popup.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/popups/Popups.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/world/RoomThing.h"
#include "game/world/menus/NewItemNotification.h"

// What the bubble needs to know about the shop, usually while that is closed. Null results mean that nothing is new.
class IShopNews {
public:
    // The shop's entries are outdated. They are updated when they are next shown.
    virtual void RefreshSoon() = 0;
    // The egg of the first pet that isn't owned yet and that the player can pay now.
    virtual std::shared_ptr<Artwork> TryGetAvailableEggToBuy() = 0;
    // The image of the first tab with a mark.
    virtual std::shared_ptr<Artwork> TryGetNotifiedShopTab() = 0;

protected:
    ~IShopNews() = default;
};

class RoomNotificationsManager : public PrivateSingleton<RoomNotificationsManager>, public IRoomThing {
public:
    std::vector<Ref<NewItemNotification>> notifications;  // at most one of each type
    AUTHORED(PrivateSingleton, notifications)

    // Shows a random one of the possible bubbles, unless one is already visible.
    static void TryShowNotifications();
    static void TryHideNotifications();

    bool TryShowNotificationOfType(NotificationType type);
    void TryHideNotificationOfType(NotificationType type);

    ThingKind Kind() const override { return ThingKind::Notifications; }
    void OnRoomReady() override { TryShowAnyNotifications(); }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;

private:
    NewItemNotification* Find(NotificationType type) const;
    void TryShowAnyNotifications();
    void OnUnlockConditionChanged(UnlockCondition condition, bool achieved);
    void OnPopupShow(Popups popup);

    bool coinsChanged = false;  // handled once per frame, since many coins may arrive in it
};
