// A pet in the interface that shows one dance move, in its plain skin: in the shop and on rewards.
// templates/Pets/MovePreview is a small one.
#pragma once

#include "game/pets/figures/FigureAnimator.h"

class UnicornMoveAnimationsUI : public FigureAnimator {
public:
    std::string bodyIdle1;
    std::vector<std::string> moveAnims;  // by the number of the move
    AUTHORED(FigureAnimator, bodyIdle1, moveAnims)

    using FigureAnimator::PlayAnimation;
    void PlayAnimation(int index, bool loop);
    // It knows BodyIdle01 alone.
    void PlayAnimation(ZumbleAnimation name, bool loop, int track);
};

class AnimatedFigureUI : public Component {
public:
    Needed<UnicornMoveAnimationsUI> anims;
    AUTHORED(Component, anims)

    // A pet of the figure's own kind of body, which repeats this move.
    void Init(UnicornTypes skin, int danceMoveIndex);
};
