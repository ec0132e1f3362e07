// Base class of the shop's tabs.
#pragma once

#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/world/menus/PopupButtonNotification.h"

class ShopTab : public Component {
public:
    Needed<Button> tabButton;
    Ref<PopupButtonNotification> buttonNotification;
    AUTHORED(Component, tabButton, buttonNotification)

    // Creates the tab's entries, only once, usually long before the tab is shown.
    virtual void Initialize() = 0;
    // Updates the entries after the player's coins or pets have changed.
    virtual void RefreshTab() = 0;

protected:
    // Scrolls until `to` units of the list are hidden above the upper edge. Returns the id of the tween.
    static int ScrollList(ScrollView& list, float to, float seconds, Ease ease = Ease::Linear) {
        list.Stop();
        Rectangle* content = list.content;
        const auto setY = [content](float y) { content->SetAnchoredPosition({content->AnchoredPosition().x, y}); };
        return Tween::Value(content, content->AnchoredPosition().y, to, seconds, setY, {.ease = ease});
    }
};
