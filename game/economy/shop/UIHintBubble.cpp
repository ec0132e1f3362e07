/*
 * Shows and hides the bubble by scaling it between 0 and 1, and opens the matching minigame on a
 * tap. `Appear` and `TryDisappear` share `isAppeared`, so a repeated call does nothing.
 */
#include "game/economy/shop/UIHintBubble.h"

#include "game/core/popups/PopupsManager.h"
#include "game/world/menus/GamesPopup.h"

void UIHintBubble::OnCreate() {
    AnimatableButton::OnCreate();
    OnClick.Add(this, &UIHintBubble::ManageClick);
    Shrink();
}

void UIHintBubble::Appear() {
    if (std::exchange(isAppeared, true)) return;
    if (const auto found = std::ranges::find(images, hintType, &HintTypeImage::hintType); found != images.end())
        imageRef->SetPicture(found->sprite);
    appearTask = CoroutineTask(Appearing());
}

Sequence UIHintBubble::Appearing() {
    Tween::Scale(Object(), 1, 0.2f, {.ease = Ease::InSine});
    co_await 0.8;
    Tween::Scale(imageRef->Object(), 1, 0.35f, {.ease = Ease::OutBack});
    Enable();
}

bool UIHintBubble::TryDisappear() {
    if (!std::exchange(isAppeared, false)) return false;
    // Otherwise a bubble that is hidden during the 0.8 seconds of waiting would still grow its
    // picture and enable itself.
    appearTask.Stop();
    Shrink();
    return true;
}

void UIHintBubble::Shrink() {
    Disable();
    for (SceneObject* part : {Object(), imageRef->Object()}) {
        // A tween that is still running would overwrite the scale of 0.
        Tween::Cancel(part);
        part->SetLocalScale(0);
    }
}

void UIHintBubble::ManageClick() {
    const bool isDance = hintType == HintType::DancingMinigame;
    const GamesList game = isDance ? GamesList::DanceFloor : GamesList::Basketball;
    GamesPopup* menu = GamesPopup::OfScene();
    if (!menu) return;
    if (UnlockConditionsManager::IsConditionAchieved(isDance ? UnlockCondition::Dancing : UnlockCondition::Basketball))
        return menu->OnGameClick(game);
    // The menu must be open to show the locked game; an unlocked one is started without it.
    PopupsManager::ShowPopup(Popups::Games);
    menu->ShowLockedGame(game);
}
