// A popup that shows how many coins a gift box contained. When the popup closes, the coins fly into the room. While it
// is open, they are already saved, so they can't be lost.
#pragma once

#include "game/core/popups/PopupController.h"

class PopupCoinsController : public PopupController {
public:
    Ref<Label> coinsText;
    AUTHORED(PopupController, coinsText)

    // Sets the coins of a gift box. If the popup is already open, they are added to the coins that it shows.
    void Init(int amount, Vector3 position);

protected:
    void OnDisable() override;

private:
    int bonusCoinsReward = 0;
    Vector3 spawnPosition{0};
};
