// Dims the room and switches the spotlights on while there are items to choose from.
#pragma once

#include "game/world/scenery/RoomSpotlight.h"

namespace PetNaming {

class RoomLights : public Component {
public:
    Needed<Sprite> overlay;  // in the scene file, has the colour and opacity for a dimmed room
    std::vector<Ref<RoomSpotlight>> lights;
    AUTHORED(Component, overlay, lights)

    // `ShowOverlay` and `HideOverlay` do nothing if the room already has this brightness, or is fading to it.
    void ShowOverlay();
    void HideOverlay(float delay = 0);
    // Dims the room without a fade, and doesn't change the spotlights. A later call of `ShowOverlay` or `HideOverlay`
    // always has an effect.
    void ShowOverlayInstantly();

protected:
    void OnCreate() override;

private:
    void Fade(float alpha, float time, float delay);
    void SetAlpha(float alpha);

    Color initColor;
    // Empty after `ShowOverlayInstantly`, since the spotlights may not match the overlay.
    std::optional<bool> isDim = false;
    int tweenId = -1;
};

}  // namespace PetNaming
