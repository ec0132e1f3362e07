/*
 * Runs the bubble through a cycle of three states, driven by `OnUpdate`. `Show` starts it growing
 * and then pulsing; when its time is up, it shrinks and pauses, and finally `OnCanBeEnabled`
 * reports that it is ready again.
 */
#include "game/world/menus/NewItemNotification.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"

void NewItemNotification::Show(std::shared_ptr<Artwork> picture) {
    SetImage(std::move(picture));
    ResetScale();
    enabledTimer = 0;
    state = NotificationState::Enabled;
}

void NewItemNotification::SetImage(std::shared_ptr<Artwork> picture) {
    constexpr float CONST_MAX_SIZE = 100;
    const Vector2 size = picture->Size();
    // Fits the longer side to 100 and keeps the proportions: 200 x 50 becomes 100 x 25.
    placeholder->Get<Rectangle>()->SetSize(glm::floor(size * CONST_MAX_SIZE / std::max(size.x, size.y)));
    placeholder->SetPicture(std::move(picture));
}

void NewItemNotification::ResetScale() {
    scale = 0;
    Object()->SetLocalScale(0);
}

void NewItemNotification::Hide() {
    lerpScale->EndLerp();
    state = NotificationState::Disabled;
}

void NewItemNotification::HidePermanent() {
    Hide();
    // Makes the pause start from zero, whereas `Hide` alone continues from the time already
    // counted.
    disabledTimer = 0;
}

void NewItemNotification::GlideTo(float target) {
    scale = Maths::SmoothDamp(scale, target, velocity, smoothTime, Clock::DeltaTime());
    Object()->SetLocalScale(scale);
}

void NewItemNotification::OnUpdate() {
    if (state == NotificationState::Enabled) {
        if ((enabledTimer += Clock::DeltaTime()) >= enabledTime) return HidePermanent();
        // While the pulse runs, it controls the scale, so gliding stops.
        if (lerpScale->lerpState == LerpState::Lerp) return;
        GlideTo(endScale);
        // Damping only creeps towards the target, so nearly reaching it is enough.
        if (scale >= endScale - 0.01f) lerpScale->StartLerp();
        return;
    }
    GlideTo(0);
    if (state != NotificationState::Disabled || (disabledTimer += Clock::DeltaTime()) < disabledTime) return;
    // Set before the event, so that a listener can call `Show` without its state being
    // overwritten.
    state = NotificationState::CanBeEnabled;
    disabledTimer = 0;
    OnCanBeEnabled(notificationType);
}
