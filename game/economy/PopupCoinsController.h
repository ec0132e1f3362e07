// Says how many coins were in the box, and throws them into the room when it closes. Until then they count as under
// way, so that they are there whatever happens to the popup.
#pragma once

#include "game/core/popups/PopupController.h"

class PopupCoinsController : public PopupController {
public:
    Ref<Label> coinsText;
    AUTHORED(PopupController, coinsText)

    // A second box that is opened meanwhile adds to it.
    void Init(int amount, Vector3 position);

protected:
    void OnDisable() override;

private:
    int bonusCoinsReward = 0;
    Vector3 spawnPosition{0};
};
