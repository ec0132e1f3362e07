// A popup that shows how many coins a gift box contained. The coins are saved when the popup opens, so they can't be
// lost, and fly into the room when it closes.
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
