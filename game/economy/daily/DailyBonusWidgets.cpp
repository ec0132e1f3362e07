/*
 * Hides, reveals and scales the parts of the daily bonus board with tweens, and connects a button
 * that opens the board.
 */
#include "game/economy/daily/DailyBonusWidgets.h"

#include "game/economy/daily/DailyBonusController.h"

void DailyBonusDayButton::SetHidden() {
    Tween::Cancel(Object());
    Tween::Cancel(overlay->Object());
    Object()->SetLocalScale(0);
    overlay->alpha = 0;
    Disable();
}

// A claimed day fades in its cover, and a day that is neither claimed nor interactive gets the
// disabled one. Appear(false, true) leaves both off.
void DailyBonusDayButton::Appear(bool claimed, bool interactive) {
    Show(0.25f);
    Tween::Cancel(overlay->Object());
    overlay->alpha = 0;
    if (claimed) Tween::Alpha(overlay, 1, 0.2f);
    disabledOverlay->SetShown(!claimed && !interactive);
    tomorrowSign->Hide();
    isInteractive = interactive;
}

// Call this after `Appear`, which hides the sign again.
void DailyBonusDayButton::ShowTomorrowSign(bool instant) {
    tomorrowSign->Show();
    tomorrowSign->SetLocalScale(0);
    Tween::Scale(tomorrowSign, 1, instant ? 0 : 0.2f);
}

void DailyBonusContainer::Init() {
    Object()->Show();
    Object()->SetLocalScale(0);
}

void DailyBonusContainer::ScaleTo(float scale, float duration) {
    Tween::Cancel(Object());
    Tween::Scale(Object(), scale, duration);
}

void DailyBonusAppearButton::OnEnable() {
    button->AddTriggerAction(this, [] { DailyBonusController::ShowPanel({}); });
}

void DailyBonusAppearButton::OnDisable() {
    if (button) button->OnClick.Remove(this);
}
