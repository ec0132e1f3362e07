// Swings its object to and fro about the angle that it was hung up at.
#pragma once

#include "engine/scene/Component.h"

class SpotlightRotator : public Component {
public:
    float rotationSpeed = 1;    // a whole swing takes 2π / speed seconds
    float rotationAmount = 15;  // degrees to each side
    AUTHORED(Component, rotationSpeed, rotationAmount)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    float startingRotation = 0, time = 0;
};
