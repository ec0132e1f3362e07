// Dims what lies behind a screen that is no popup of the scene's list, and keeps fingers away from it meanwhile.
#pragma once

#include "engine/ui/Graphic.h"

class BackgroundOverlay : public Component {
public:
    Ref<Image> targetImage;
    Color targetColor{0, 0, 0, 0.6f};
    AUTHORED(Component, targetImage, targetColor)

    // 0: at once.
    void EnableOverlay(float fadeLength);
    void DisableOverlay(float fadeLength);
    OPERATIONS(EnableOverlay, DisableOverlay)

protected:
    void OnCreate() override;

private:
    // Always the whole way, from the colour of the opposite state.
    void Fade(Color from, Color to, float seconds);

    Color initColor;
};
