// Offers to cut a countdown short for coins. The portal has none, so it never opens this itself.
#pragma once

#include "game/core/flow/Timer.h"
#include "game/core/popups/PopupController.h"

class PopupPortalTimerSkip : public PopupController {
public:
    Needed<SpeedUpTimer> speedUpTimer;
    Needed<SceneObject> coinsButton, coinsTitle;
    Needed<Label> coinsText;
    AUTHORED(PopupController, speedUpTimer, coinsButton, coinsTitle, coinsText)

    // The callback hears at each press whether the coins were paid.
    void Initialize(const Timer& timer, int skipCost, std::function<void(bool)> callback);
    void ButtonPress() override;

private:
    int price = 0;
    std::function<void(bool)> onResult;
};
