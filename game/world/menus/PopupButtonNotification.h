// The exclamation mark on a tab of the shop that contains something new. If `key` is set, the mark is visible until the
// player has opened the tab once. Otherwise the tab shows and hides the mark.
#pragma once

#include "engine/draw/Artwork.h"
#include "game/core/widgets/Markers.h"

class PopupButtonNotification : public Component {
public:
    Needed<ExclamationMark> exclamationMark;
    std::string key;                              // name of a saved flag: the player has opened this shop tab
    std::shared_ptr<Artwork> notificationSprite;  // shown beside the shop's button while the tab has something new
    AUTHORED(Component, exclamationMark, key, notificationSprite)

    void Init();
    bool IsOneTimeNotification() const { return !key.empty(); }
    bool IsNotified() const;
    void RemoveOneTimeNotification();
    OPERATIONS(RemoveOneTimeNotification)
};
