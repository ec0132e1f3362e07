/*
 * Shows and hides two notices through static methods that look up the scene's instance and cope
 * with its absence.
 */
#include "game/core/popups/Notices.h"

#include "engine/system/Clock.h"

void MessagePopup::ShowMessage(std::string_view message, std::function<void()> onClose) {
    MessagePopup* popup = Instance();
    if (!popup) {
        if (onClose) onClose();
        return;
    }
    popup->onClose = std::move(onClose);
    if (popup->messageText) popup->messageText->SetText(message);
    if (popup->messageObject) popup->messageObject->Show();
}

void MessagePopup::Close() {
    if (messageObject) messageObject->Hide();
    // Empties `onClose` before calling it, so that a callback can show another message without
    // losing that message's own callback.
    if (const auto closed = std::exchange(onClose, {})) closed();
}

void GlobalMessage::OnCreate() {
    Singleton::OnCreate();
    Object()->Hide();
}

void GlobalMessage::Show() {
    GlobalMessage* message = Instance();
    if (!message) return;
    // Showing a visible notice again gives it the full time again.
    message->visibleTimer = 0;
    message->Object()->Show();
}

void GlobalMessage::Hide() {
    if (Instance()) Instance()->Object()->Hide();
}

void GlobalMessage::OnUpdate() {
    visibleTimer += Clock::DeltaTime();
    if (visibleTimer >= visibleTime) Hide();
}
