// Dims the naming room and switches its spotlights on while the player makes a choice.
#pragma once

#include "game/world/scenery/RoomSpotlight.h"

namespace PetNaming {

class RoomLights : public Component {
public:
    Needed<Sprite> overlay;  // dims the room, with the colour and opacity that are set in the scene file
    std::vector<Ref<RoomSpotlight>> lights;
    AUTHORED(Component, overlay, lights)

    // `ShowOverlay` dims the room, and `HideOverlay` brightens it again.
    void ShowOverlay();
    void HideOverlay(float delay = 0);
    // Dims the room without a fade, and leaves the spotlights as they are.
    void ShowOverlayInstantly();

protected:
    void OnCreate() override;

private:
    void Fade(float alpha, float time, float delay);
    void SetAlpha(float alpha);

    Color initColor;
    // Without a value, the next call of `ShowOverlay` or `HideOverlay` always has an effect.
    std::optional<bool> isDim = false;
    int tweenId = -1;
};

}  // namespace PetNaming
