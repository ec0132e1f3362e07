// The button that leads from the shop to the dance battle. It is animated when the player taps an item that is won
// there.
#pragma once

#include "engine/ui/Graphic.h"
#include "game/core/widgets/AnimatableButton.h"

enum class DanceMinigameHintType { PulsatePlay, Color };

class DanceMinigameHint : public AnimatableButton {
public:
    Needed<AnimatableButton> playBtn;
    Needed<Image> hintImg;
    Color disabledColor = WHITE;
    AUTHORED(AnimatableButton, playBtn, hintImg, disabledColor)

    void ShowHint(DanceMinigameHintType type);
    void ResetHint();

protected:
    void OnCreate() override;
    void OnDisable() override;

private:
    DanceMinigameHintType currentType = DanceMinigameHintType::PulsatePlay;
    int tint = -1;
};
