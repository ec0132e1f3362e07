// A popup that offers to end a countdown for coins. Currently unused.
#pragma once

#include "game/core/flow/Timer.h"
#include "game/core/popups/PopupController.h"

class PopupPortalTimerSkip : public PopupController {
public:
    Needed<SpeedUpTimer> speedUpTimer;
    Needed<SceneObject> coinsButton, coinsTitle;
    Needed<Label> coinsText;
    AUTHORED(PopupController, speedUpTimer, coinsButton, coinsTitle, coinsText)

    // `callback` is called each time the player presses the button, with true if the player has paid the coins.
    void Initialize(const Timer& timer, int skipCost, std::function<void(bool)> callback);
    void ButtonPress() override;

private:
    int price = 0;
    std::function<void(bool)> onResult;
};
