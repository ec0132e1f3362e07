// Simple messages that aren't managed by PopupsManager: a message box, and the notice that no advert is available.
#pragma once

#include <functional>

#include "engine/draw/text/Label.h"
#include "game/core/flow/Singleton.h"

class MessagePopup : public Singleton<MessagePopup> {
public:
    Ref<SceneObject> messageObject;
    Ref<Label> messageText;
    AUTHORED(Singleton, messageObject, messageText)

    // `onClose` is called when the player has closed the box, or immediately if the scene has no message box.
    static void ShowMessage(std::string_view message, std::function<void()> onClose = {});
    void Close();
    OPERATIONS(Close)

private:
    std::function<void()> onClose;
};

// The notice that no advert is available. It hides itself after `visibleTime` seconds. Its text is defined in the scene
// file.
class GlobalMessage : public Singleton<GlobalMessage> {
public:
    float visibleTime = 3;
    AUTHORED(Singleton, visibleTime)

    static void Show();
    static void Hide();
    void HideOnClick() { Hide(); }
    OPERATIONS(HideOnClick)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    float visibleTimer = 0;
};
