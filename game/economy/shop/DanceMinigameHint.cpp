/*
 * Opens the dance battle from the shop and draws attention to itself with one of two effects, a
 * tint or a pulse. `ShowHint` remembers which effect it started, so that `ResetHint` can undo it.
 */
#include "game/economy/shop/DanceMinigameHint.h"

#include "game/world/menus/GamesPopup.h"

void DanceMinigameHint::OnCreate() {
    AnimatableButton::OnCreate();
    // In scenes without a games menu, such as the dance battle itself, the shop can't open the battle. So hide this
    // button.
    if (!GamesPopup::OfScene()) return Object()->Hide();
    for (AnimatableButton* button : {static_cast<AnimatableButton*>(this), playBtn.Get()})
        button->AddTriggerAction(this, [] { GamesPopup::OfScene()->OnGameClick(GamesList::Dancing); });
}

void DanceMinigameHint::OnDisable() {
    AnimatableButton::OnDisable();
    // A hidden button doesn't keep a half-finished effect for the next time it is shown.
    ResetHint();
}

void DanceMinigameHint::ShowHint(DanceMinigameHintType type) {
    currentType = type;
    if (type == DanceMinigameHintType::Color) {
        Tween::Cancel(tint);
        tint = Tween::Tint(hintImg, WHITE, 0.5f);
    } else if (!Tween::IsTweening(playBtn->Object())) {
        Tween::Scale(playBtn->Object(), 1.3f, 0.5f, {.rounds = 3, .thereAndBack = true});
    }
}

void DanceMinigameHint::ResetHint() {
    if (currentType == DanceMinigameHintType::Color) {
        Tween::Cancel(tint);
        hintImg->SetColor(disabledColor);
    } else {
        Tween::Cancel(playBtn->Object());
        // Cancelling can stop the pulse at a scale between 1 and 1.3, so it must be set back.
        playBtn->Object()->SetLocalScale(1);
    }
}
