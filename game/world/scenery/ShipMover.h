// Sails a picture that faces left to and fro between two ends: a ship, a cloud, a gull. While nobody is looking it
// changes its speed from time to time.
#pragma once

#include "engine/draw/Renderer.h"

class ShipMover : public Component, public ISeen {
public:
    float minX = 0, maxX = 0;
    std::vector<float> switchSpeedAfterTime;  // seconds
    std::vector<float> speeds;                // units in a sixtieth of a second; below 0 to the left
    float currentSpeed = 0;
    AUTHORED(Component, minX, maxX, switchSpeedAfterTime, speeds, currentSpeed)

    void OnBecameVisible() override { canSwapDirection = false; }
    void OnBecameInvisible() override { canSwapDirection = true; }

protected:
    void OnUpdate() override;

private:
    void SetSpeed(float speed);

    float timeUntilSwitch = 0;
    bool canSwapDirection = true;
};
