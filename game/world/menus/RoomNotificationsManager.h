// Shows a bubble next to the games or shop button if something is new there, for example an egg that the player can now
// buy.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/popups/Popups.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/world/RoomThing.h"
#include "game/world/menus/NewItemNotification.h"

// Tells the room what is new in the shop. The functions return null if nothing is new.
class IShopNews {
public:
    // Marks the shop's entries as outdated, so that they are updated when the player sees them next.
    virtual void RefreshSoon() = 0;
    // The image of the first egg that the player doesn't own yet and can pay now.
    virtual std::shared_ptr<Artwork> TryGetAvailableEggToBuy() = 0;
    // The icon of the first shop tab that contains something new.
    virtual std::shared_ptr<Artwork> TryGetNotifiedShopTab() = 0;

protected:
    ~IShopNews() = default;
};

class RoomNotificationsManager : public PrivateSingleton<RoomNotificationsManager>, public IRoomThing {
public:
    std::vector<Ref<NewItemNotification>> notifications;  // at most one of each type
    AUTHORED(PrivateSingleton, notifications)

    // Does nothing while a bubble is already visible, or while pets dance to show what the player has won.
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

    bool coinsChanged = false;  // handled once per frame, because a frame may bring many coins
};
