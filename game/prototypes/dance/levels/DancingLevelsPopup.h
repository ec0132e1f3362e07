// The popup with the levels of the dance on the pads. No button in the room opens it. It opens automatically when the
// player comes from the prototype menu (through scenes/DancingLevels.json) or returns from a level.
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
