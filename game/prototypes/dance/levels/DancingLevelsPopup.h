// The popup of a room that holds the levels of the dance on the pads. No button of the room opens it: it is there when
// the player comes from the menu of prototypes (through scenes/DancingLevels.json), or back from a level.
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
