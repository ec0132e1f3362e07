// A popup that shows how many coins were in a box. When it closes, they fly into the room. Until then they are saved as
// earned but not yet collected, so they can't be lost.
#pragma once

#include "game/core/popups/PopupController.h"

class PopupCoinsController : public PopupController {
public:
    Ref<Label> coinsText;
    AUTHORED(PopupController, coinsText)

    // Adds the coins of another box if the popup is already open.
    void Init(int amount, Vector3 position);

protected:
    void OnDisable() override;

private:
    int bonusCoinsReward = 0;
    Vector3 spawnPosition{0};
};
