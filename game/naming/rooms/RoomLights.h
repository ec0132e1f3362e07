// Dims the room and switches the spotlights on while there are items to choose from.
#pragma once

#include "game/world/scenery/RoomSpotlight.h"

namespace PetNaming {

class RoomLights : public Component {
public:
    Needed<Sprite> overlay;  // authored with its darkest colour
    std::vector<Ref<RoomSpotlight>> lights;
    AUTHORED(Component, overlay, lights)

    // These do nothing if the room already has this brightness, or is fading to it.
    void ShowOverlay();
    void HideOverlay(float delay = 0);
    // Doesn't change the spotlights. Both functions above still have an effect afterwards.
    void ShowOverlayInstantly();

protected:
    void OnCreate() override;

private:
    void Fade(float alpha, float time, float delay);
    void SetAlpha(float alpha);

    Color initColor;
    std::optional<bool> isDim = false;  // empty: dark, but without the spotlights
    int tweenId = -1;
};

}  // namespace PetNaming
