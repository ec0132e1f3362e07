// The list of levels for the dance game in which pets jump on four pads. It opens automatically when the player comes
// from the prototype menu or returns from a level.
#pragma once

#include "game/core/popups/PopupController.h"

namespace PadDance {

class DancingLevelsPopup : public PopupController {
public:
    AUTHORED(PopupController)

    static void OpenInNextRoom();
    bool HasOpened() const { return finishedAnimating; }
};

}  // namespace PadDance
