// Points the player at what is new: a game that has opened, an egg that she can afford, news in a tab of the shop. It
// chooses the picture for the bubble at each button, and takes the bubble away when the button's popup opens.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/popups/Popups.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/world/RoomThing.h"
#include "game/world/menus/NewItemNotification.h"

// What the bubble asks of the shop's popup, mostly while that is closed. None: there is no such thing.
class IShopNews {
public:
    // Its entries are out of date. Nothing is done about it before they are seen.
    virtual void RefreshSoon() = 0;
    // The egg of the first pet that is not owned yet and can be paid now.
    virtual std::shared_ptr<Artwork> TryGetAvailableEggToBuy() = 0;
    // The picture of the first tab whose mark is notified.
    virtual std::shared_ptr<Artwork> TryGetNotifiedShopTab() = 0;

protected:
    ~IShopNews() = default;
};

class RoomNotificationsManager : public PrivateSingleton<RoomNotificationsManager>, public IRoomThing {
public:
    std::vector<Ref<NewItemNotification>> notifications;  // at most one of a type
    AUTHORED(PrivateSingleton, notifications)

    // One of them, chosen by chance, unless one shows already.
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

    bool coinsChanged = false;  // many land in one frame
};
