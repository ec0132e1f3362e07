// The mark on a tab of the shop behind which something is new. One with a key shows until the tab was first opened, and
// never again; others are shown and hidden by their tab.
#pragma once

#include "engine/draw/Artwork.h"
#include "game/core/widgets/Markers.h"

class PopupButtonNotification : public Component {
public:
    Needed<ExclamationMark> exclamationMark;
    std::string key;                              // 1 in the saved data once it was seen
    std::shared_ptr<Artwork> notificationSprite;  // for the room's bubble
    AUTHORED(Component, exclamationMark, key, notificationSprite)

    void Init();
    bool IsOneTimeNotification() const { return !key.empty(); }
    bool IsNotified() const;
    void RemoveOneTimeNotification();
    OPERATIONS(RemoveOneTimeNotification)
};
