// A portrait of a pet for the user interface, with the clothes that the player has chosen. The template Pets/Portrait
// contains such a portrait: its origin is between the pet's feet, and the tallest pet is 540 units high.
#pragma once

#include "game/core/popups/PopupController.h"
#include "game/pets/figures/UnicornFigureUI.h"

class UISkeletonController : public Component, public IPetView {
public:
    std::vector<Needed<FigureAnimator>> skeletons;  // for small, tall and winged pets, in this order
    std::vector<ZumbleAnimationUI> animations;      // all of them are looped, each on its own track
    AUTHORED(Component, skeletons, animations)

    void Init(UnicornTypes type) override;

private:
    UnicornTypes unicornType = UnicornTypes::None;
};
