// A pet without clothes in the interface that demonstrates one dance move, in the shop and with prizes. The figure in
// templates/Pets/MovePreview is a small pet.
#pragma once

#include "game/pets/figures/FigureAnimator.h"

class UnicornMoveAnimationsUI : public FigureAnimator {
public:
    std::string bodyIdle1;
    std::vector<std::string> moveAnims;  // indexed by the number of the dance move
    AUTHORED(FigureAnimator, bodyIdle1, moveAnims)

    using FigureAnimator::PlayAnimation;
    void PlayAnimation(int index, bool loop);
    // Plays `BodyIdle01`, the only animation that can be requested by name.
    void PlayAnimation(ZumbleAnimation name, bool loop, int track);
};

class AnimatedFigureUI : public Component {
public:
    Needed<UnicornMoveAnimationsUI> anims;
    AUTHORED(Component, anims)

    // Shows a pet that repeats this dance move. The pet must have the same body type as the figure.
    void Init(UnicornTypes skin, int danceMoveIndex);
};
