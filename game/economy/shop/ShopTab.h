// One page of the shop, with the button that turns to it.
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

    // Makes its entries, once; mostly long before it is first shown.
    virtual void Initialize() = 0;
    // They look as the purse and the family are now.
    virtual void RefreshTab() = 0;

protected:
    // Until so much of the list is above its upper edge; gives the tween.
    static int ScrollList(ScrollView& list, float to, float seconds, Ease ease = Ease::Linear) {
        list.Stop();
        Rectangle* content = list.content;
        const auto place = [content](float y) { content->SetAnchoredPosition({content->AnchoredPosition().x, y}); };
        return Tween::Value(content, content->AnchoredPosition().y, to, seconds, place, {.ease = ease});
    }
};
