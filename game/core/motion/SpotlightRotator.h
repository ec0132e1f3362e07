// Swings its object to and fro like a pendulum. The angle in the scene file is the middle of the swing.
#pragma once

#include "engine/scene/Component.h"

class SpotlightRotator : public Component {
public:
    float rotationSpeed = 1;    // a complete swing takes 2π / rotationSpeed seconds
    float rotationAmount = 15;  // degrees to each side
    AUTHORED(Component, rotationSpeed, rotationAmount)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    float startingRotation = 0, time = 0;
};
