// A bubble in the shop, next to a pet that can only be won. It shows the minigame in which the player wins the pet, and
// a tap on the bubble opens that game.
#pragma once

#include "engine/ui/Graphic.h"
#include "game/core/flow/CoroutineTask.h"
#include "game/core/widgets/AnimatableButton.h"

class UIHintBubble : public AnimatableButton {
public:
    enum class HintType { Basketball, DancingMinigame };
    struct HintTypeImage {
        HintType hintType = HintType::Basketball;
        std::shared_ptr<Artwork> sprite;
        RECORD(hintType, sprite)
    };

    HintType hintType = HintType::Basketball;
    std::vector<HintTypeImage> images;
    Needed<Image> imageRef;
    AUTHORED(AnimatableButton, hintType, images, imageRef)

    void Appear();
    // Returns false if the bubble wasn't visible.
    bool TryDisappear();

protected:
    void OnCreate() override;

private:
    Sequence Appearing();
    void Shrink();
    void ManageClick();

    CoroutineTask appearTask;
    bool isAppeared = false;
};
