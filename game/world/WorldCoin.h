// A coin that was thrown into the room. It rolls, lies there for a moment, and then flies into the purse by itself, or
// as soon as it is touched.
#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/Contact.h"
#include "game/core/touch/VemraTouch.h"

class WorldCoin : public Component, public ICollectable, public IContactHandler {
public:
    AUTHORED(Component)

    void InitCoin(int value);
    void Collect(bool playSound);
    // From now on it can be touched, and flies off by itself in a few seconds.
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
