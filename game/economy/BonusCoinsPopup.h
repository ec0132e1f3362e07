// Says how many coins were in the box, and throws them into the room when it closes.
#pragma once

#include "game/core/PopupController.h"

class BonusCoinsPopup : public PopupController {
public:
    Ref<Label> coinsText;
    AUTHORED(PopupController, coinsText)

    void Begin(int coins, Vector3 position);

protected:
    void OnClose() override;

private:
    int coins = 0;
    Vector3 spawnPosition{0};
};
