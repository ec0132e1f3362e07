// A bubble next to a button that announces something new. It appears, pulses for a while and disappears, and then
// pauses before it can appear again. `RoomNotificationsManager` chooses its image.
#pragma once

#include "game/core/motion/LerpAnimations.h"

enum class NotificationType { NewShopItem, NewGame, Key };
enum class NotificationState { Disabled, CanBeEnabled, Enabled };

class NewItemNotification : public Component {
public:
    NotificationType notificationType = NotificationType::NewShopItem;
    Needed<Image> placeholder;
    Needed<LerpScale> lerpScale;
    float smoothTime = 0.2f, endScale = 1;
    float enabledTime = 10, disabledTime = 60;
    AUTHORED(Component, notificationType, placeholder, lerpScale, smoothTime, endScale, enabledTime, disabledTime)

    Event<NotificationType> OnCanBeEnabled;

    NotificationState State() const { return state; }
    bool IsShowing() const { return state == NotificationState::Enabled; }
    void Show(std::shared_ptr<Artwork> picture);
    void Hide();
    // Despite its name, hides the bubble only for `disabledTime` seconds.
    void HidePermanent();

protected:
    void OnCreate() override { ResetScale(); }
    void OnEnable() override { Object()->SetLocalScale(scale); }
    void OnUpdate() override;

private:
    void SetImage(std::shared_ptr<Artwork> picture);
    void ResetScale();
    void GlideTo(float target);

    NotificationState state = NotificationState::Disabled;
    float scale = 0, velocity = 0, enabledTimer = 0, disabledTimer = 0;
};
