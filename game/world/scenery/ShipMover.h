// Moves a ship, a cloud or a gull back and forth between two positions. Its sprite must face left.
#pragma once

#include "engine/draw/Renderer.h"

class ShipMover : public Component, public ISeen {
public:
    float minX = 0, maxX = 0;
    std::vector<float> switchSpeedAfterTime;  // in seconds
    std::vector<float> speeds;                // in units per 1/60 second; negative: to the left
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
