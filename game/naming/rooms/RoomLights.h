// Dims the room and lights the spotlights while choices are out, so that the eye goes to them.
#pragma once

#include "game/world/scenery/RoomSpotlight.h"

namespace PetNaming {

class RoomLights : public Component {
public:
    Needed<Sprite> overlay;  // in the colour of its full darkness
    std::vector<Ref<RoomSpotlight>> lights;
    AUTHORED(Component, overlay, lights)

    // Each does nothing while the room is on its way there already, or has arrived.
    void ShowOverlay();
    void HideOverlay(float delay = 0);
    // Leaves the spotlights as they are, so that either of the others may follow.
    void ShowOverlayInstantly();

protected:
    void OnCreate() override;

private:
    void Fade(float alpha, float time, float delay);
    void SetAlpha(float alpha);

    Color initColor;
    std::optional<bool> isDim = false;  // none: dark without the spotlights
    int tweenId = -1;
};

}  // namespace PetNaming
