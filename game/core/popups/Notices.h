// Short words to the player that are no popups of a scene's list: a box with a text, and the notice that there is no
// advert to watch.
#pragma once

#include <functional>

#include "engine/draw/text/Label.h"
#include "game/core/flow/Singleton.h"

class MessagePopup : public Singleton<MessagePopup> {
public:
    Ref<SceneObject> messageObject;
    Ref<Label> messageText;
    AUTHORED(Singleton, messageObject, messageText)

    // `onClose` comes when the player has closed the box, or at once where there is none.
    static void ShowMessage(std::string_view message, std::function<void()> onClose = {});
    void Close();
    OPERATIONS(Close)

private:
    std::function<void()> onClose;
};

// Its text stands in the scene.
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
