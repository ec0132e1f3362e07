// Dims the scene behind a panel that isn't managed by PopupsManager, and blocks touches on that scene.
#pragma once

#include "engine/ui/Graphic.h"

class BackgroundOverlay : public Component {
public:
    Ref<Image> targetImage;
    Color targetColor{0, 0, 0, 0.6f};
    AUTHORED(Component, targetImage, targetColor)

    // `fadeLength` is in seconds. With 0 the overlay appears immediately.
    void EnableOverlay(float fadeLength);
    void DisableOverlay(float fadeLength);
    OPERATIONS(EnableOverlay, DisableOverlay)

protected:
    void OnCreate() override;

private:
    // Starts at the colour `from`, even if an earlier fade is still running.
    void Fade(Color from, Color to, float seconds);

    Color initColor;
};
