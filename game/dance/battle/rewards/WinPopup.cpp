/*
 * Runs a win board and a separate panel that presents the reward. A press on the present fades the
 * board out and opens the panel; when the panel has closed, its callback either brings the board
 * back without the reward or goes on to the next level. `startNextLevel` carries that choice
 * across the animation. The panel accepts a new reward only in the `Idle` state.
 */
#include "game/dance/battle/rewards/WinPopup.h"

#include "engine/system/Log.h"
#include "game/dance/battle/DanceGameController.h"

namespace DancingMinigameV2 {

static constexpr float BOARD_CHANGE_TIME = 0.3f;

void ShowRewardPopup::OnStart() {
    if (autostart) CallLater(1, [this] { ShowRewardAnimation(defaultReward, {}); });
}

void ShowRewardPopup::ShowRewardAnimation(const RewardInfo& reward, Callback then) {
    if (state != State::Idle) return;
    state = State::Showing;
    onComplete = std::move(then);
    popupObject->SetLocalScale(0);
    popupObject->Show();
    OpenMenu(MoveNames::IsFormation(reward.itemName) ? &formationsMenu : &movesMenu);
    Tween::Scale(popupObject, 1, BOARD_CHANGE_TIME, {.ease = Ease::OutBack});

    DanceShopTab& tab = *currentMenu->tab;
    if (std::ranges::none_of(tab.itemsData, [&](const auto& item) { return item->Name() == reward.itemName; }))
        Log::Error("RewardPopup: reward item not found: " + reward.itemName);
    tab.ShowReward(reward.itemName, [this] { Start(Closing()); });
}

void ShowRewardPopup::StopRewardAnimation() {
    // `currentMenu` is null once the panel has closed, so the state is checked before the pointer
    // is used.
    if (state == State::Showing) currentMenu->tab->FinishReward();
}

void ShowRewardPopup::OpenMenu(const PopupMenu* menu) {
    currentMenu = menu;
    for (const PopupMenu* each : {&movesMenu, &formationsMenu}) {
        each->tab->Object()->SetShown(each == menu);
        each->menuButtonRenderer->SetPicture(each == menu ? selectedButtonImg : defaultButtonImg);
    }
}

Sequence ShowRewardPopup::Closing() {
    state = State::PopupOver;
    if (characterController) characterController->ResetCharacterPosition(CharacterType::Opponent);
    // The opening tween may still be running if the reward was ended within the first 0.3 seconds.
    Tween::Cancel(popupObject);
    Tween::Scale(popupObject, 0, BOARD_CHANGE_TIME, {.ease = Ease::InBack});
    co_await BOARD_CHANGE_TIME;
    OpenMenu(nullptr);
    state = State::Idle;
    // The state is already `Idle` and `onComplete` already empty here, so the callback may show
    // another reward and pass a new callback.
    if (const Callback callback = std::exchange(onComplete, {})) callback();
}

// --- The board

void WinPopup::SetReward(std::optional<RewardInfo> reward) {
    // The first call in a level shows the board at once. Later calls leave its opacity to the fade
    // of `ShowWinPopup`.
    if (std::exchange(popupStart, false)) {
        winPopupGroup->alpha = 1;
        winPopupGroup->interactive = true;
    }
    currentReward = std::move(reward);
    popupRenderer->SetPicture(currentReward ? winBoardWithReward : winBoardNoReward);
    present->SetShown(currentReward.has_value());
}

void WinPopup::PresentClick() {
    if (!currentReward) return;
    ShowWinPopup(false);
    rewardGiftAnimation->ShowRewardAnimation(*currentReward, [this] { RewardAnimationCompleted(); });
}

void WinPopup::NextLevelButton() {
    startNextLevel = true;
    currentReward ? PresentClick() : GoOn();
}

void WinPopup::ShowWinPopup(bool show) {
    winPopupGroup->interactive = show;
    Tween::Alpha(winPopupGroup, show ? 1 : 0, BOARD_CHANGE_TIME);
}

void WinPopup::RewardAnimationCompleted() {
    if (startNextLevel) return GoOn();
    ShowWinPopup(true);
    SetWinPopupNoReward();
}

void WinPopup::GoOn() {
    popupStart = true;
    startNextLevel = false;
    if (DanceGameController* battle = DanceGameController::Instance()) battle->NextLevel();
}

}  // namespace DancingMinigameV2
