// The portrait of a pet in the interface, in its own clothes. templates/Pets/Portrait is one: its place is between the
// pet's feet, and the tallest pet is 540 units high.
#pragma once

#include "game/core/popups/PopupController.h"
#include "game/pets/figures/UnicornFigureUI.h"

class UISkeletonController : public Component, public IPetView {
public:
    std::vector<Needed<FigureAnimator>> skeletons;  // small, tall, winged
    std::vector<ZumbleAnimationUI> animations;      // loop
    AUTHORED(Component, skeletons, animations)

    void Init(UnicornTypes type) override;

private:
    UnicornTypes unicornType = UnicornTypes::None;
};
