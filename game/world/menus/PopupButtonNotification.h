// The mark for something new on a tab of the shop. A mark with a key is visible until the player has opened the tab
// once. Others are controlled by their tab.
#pragma once

#include "engine/draw/Artwork.h"
#include "game/core/widgets/Markers.h"

class PopupButtonNotification : public Component {
public:
    Needed<ExclamationMark> exclamationMark;
    std::string key;                              // saved as 1 once the tab was opened
    std::shared_ptr<Artwork> notificationSprite;  // for the bubble next to the shop's button
    AUTHORED(Component, exclamationMark, key, notificationSprite)

    void Init();
    bool IsOneTimeNotification() const { return !key.empty(); }
    bool IsNotified() const;
    void RemoveOneTimeNotification();
    OPERATIONS(RemoveOneTimeNotification)
};
