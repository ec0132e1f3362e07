// A coin that was thrown into the room. It rolls, lies on the floor for a few seconds, and then flies to the coins bar.
// The player can touch the coin to collect it earlier.
#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/Contact.h"
#include "game/core/touch/VemraTouch.h"

class WorldCoin : public Component, public ICollectable, public IContactHandler {
public:
    AUTHORED(Component)

    void InitCoin(int value);
    void Collect(bool playSound);
    // Despite its name, saves nothing. The player can now collect the coin with a touch; otherwise it is collected
    // automatically after a few seconds.
    void SaveCoinData();

    void OnTouch(const TouchRef&) override;
    void OnContactBegin(const Contact& contact) override;

protected:
    void OnUpdate() override;

private:
    int coinAmount = 0;
    bool canTouch = false, collected = false;
    float timer = 0;
};
