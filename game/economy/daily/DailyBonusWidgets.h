// Small components of the daily bonus board.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/ui/Canvas.h"
#include "game/core/widgets/AnimatableButton.h"

class DailyBonusDayButton : public AnimatableButton {
public:
    Needed<Label> coinTxt;
    Needed<CanvasGroup> overlay;          // covers a claimed day
    Needed<SceneObject> disabledOverlay;  // covers a day that can't be claimed yet
    Needed<SceneObject> tomorrowSign;
    AUTHORED(AnimatableButton, coinTxt, overlay, disabledOverlay, tomorrowSign)

    void SetCoins(int coins) { coinTxt->SetText("+" + std::to_string(coins)); }
    void SetHidden();
    void Appear(bool claimed, bool interactive);
    void ShowTomorrowSign(bool instant);
};

class DailyBonusContainer : public Component {
public:
    AUTHORED(Component)

    void Init();
    void Appear(float duration) { ScaleTo(1, duration); }
    void Close(float duration) { ScaleTo(0, duration); }

private:
    void ScaleTo(float scale, float duration);
};

// A button that opens the daily bonus board, even if no bonus is available.
class DailyBonusAppearButton : public Component {
public:
    Needed<AnimatableButton> button;
    AUTHORED(Component, button)

protected:
    void OnEnable() override;
    void OnDisable() override;
};
