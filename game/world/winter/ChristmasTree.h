// The Christmas tree in the bedroom. Its star twinkles while it snows.
#pragma once

#include "engine/draw/Sprite.h"

class ChristmasTree : public Component {
public:
    Needed<Sprite> starLight;
    AUTHORED(Component, starLight)

    void TurnOn(float time, float delay);
    void TurnOff(float time);

protected:
    void OnCreate() override { starLight->SetColor(WHITE.WithAlpha(0)); }

private:
    int fading = -1;
};
