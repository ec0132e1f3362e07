// A pet without clothes that demonstrates one dance move, in the shop and with prizes. templates/Pets/MovePreview can
// only show small pets, not tall or winged ones.
#pragma once

#include "game/pets/figures/FigureAnimator.h"

class UnicornMoveAnimationsUI : public FigureAnimator {
public:
    std::string bodyIdle1;
    std::vector<std::string> moveAnims;  // indexed by the number of the dance move
    AUTHORED(FigureAnimator, bodyIdle1, moveAnims)

    using FigureAnimator::PlayAnimation;
    void PlayAnimation(int index, bool loop);
    // Only supports `BodyIdle01`, and logs an error for all other animations.
    void PlayAnimation(ZumbleAnimation name, bool loop, int track);
};

class AnimatedFigureUI : public Component {
public:
    Needed<UnicornMoveAnimationsUI> anims;
    AUTHORED(Component, anims)

    // Shows a small pet that repeats this dance move.
    void Init(UnicornTypes skin, int danceMoveIndex);
};
