// A pet without clothes in the interface that shows one dance move: in the shop and with prizes.
// templates/Pets/MovePreview is a small pet.
#pragma once

#include "game/pets/figures/FigureAnimator.h"

class UnicornMoveAnimationsUI : public FigureAnimator {
public:
    std::string bodyIdle1;
    std::vector<std::string> moveAnims;  // clips by the number of the move
    AUTHORED(FigureAnimator, bodyIdle1, moveAnims)

    using FigureAnimator::PlayAnimation;
    void PlayAnimation(int index, bool loop);
    // Only supports BodyIdle01.
    void PlayAnimation(ZumbleAnimation name, bool loop, int track);
};

class AnimatedFigureUI : public Component {
public:
    Needed<UnicornMoveAnimationsUI> anims;
    AUTHORED(Component, anims)

    // Shows a pet of the same body type as the figure, which repeats this move.
    void Init(UnicornTypes skin, int danceMoveIndex);
};
