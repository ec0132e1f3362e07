// A coin that was thrown into the room. It rolls, lies on the floor for a moment, and then flies into the purse, or
// earlier if the player touches it.
#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/Contact.h"
#include "game/core/touch/VemraTouch.h"

class WorldCoin : public Component, public ICollectable, public IContactHandler {
public:
    AUTHORED(Component)

    void InitCoin(int value);
    void Collect(bool playSound);
    // From now on it can be touched, and it flies to the purse after a few seconds.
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
