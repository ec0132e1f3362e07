// An alternative win popup, which shows the reward in its own panel. No scene uses it: the dance battle has
// PopupDancingWin.
#pragma once

#include "engine/ui/Canvas.h"
#include "game/dance/battle/stage/CharactersController.h"
#include "game/dance/moves/Reward.h"
#include "game/economy/shop/DanceShopTab.h"

namespace DancingMinigameV2 {

// One tab of the reward panel: the tab's content and its button.
struct PopupMenu {
    Needed<DanceShopTab> tab;
    Needed<Image> menuButtonRenderer;
    RECORD(tab, menuButtonRenderer)
};

class ShowRewardPopup : public Component {
public:
    Needed<SceneObject> popupObject;
    PopupMenu movesMenu, formationsMenu;
    Ref<CharactersController> characterController;  // may be null
    std::shared_ptr<Artwork> selectedButtonImg, defaultButtonImg;
    bool autostart = false;  // shows `defaultReward` automatically, to test the panel
    RewardInfo defaultReward;
    AUTHORED(Component, popupObject, movesMenu, formationsMenu, characterController, selectedButtonImg,
             defaultButtonImg, autostart, defaultReward)

    void ShowRewardAnimation(const RewardInfo& reward, Callback onComplete);
    // Ends the reward's animation early. The panel then closes and calls `onComplete` as usual.
    void StopRewardAnimation();
    OPERATIONS(StopRewardAnimation)

protected:
    void OnStart() override;

private:
    enum class State { Idle, Showing, PopupOver };
    void OpenMenu(const PopupMenu* menu);
    Sequence Closing();

    State state = State::Idle;
    const PopupMenu* currentMenu = nullptr;
    Callback onComplete;
};

class WinPopup : public Component {
public:
    Needed<Image> popupRenderer;
    std::shared_ptr<Artwork> winBoardWithReward, winBoardNoReward;
    Needed<SceneObject> present;
    Needed<CanvasGroup> winPopupGroup;
    Needed<ShowRewardPopup> rewardGiftAnimation;
    AUTHORED(Component, popupRenderer, winBoardWithReward, winBoardNoReward, present, winPopupGroup,
             rewardGiftAnimation)

    void SetWinPopupWithReward(RewardInfo reward) { SetReward(std::move(reward)); }
    void SetWinPopupNoReward() { SetReward({}); }

    void PresentClick();
    void NextLevelButton();
    OPERATIONS(PresentClick, NextLevelButton)

private:
    void SetReward(std::optional<RewardInfo> reward);
    void ShowWinPopup(bool show);
    void RewardAnimationCompleted();
    void GoOn();

    std::optional<RewardInfo> currentReward;
    bool popupStart = true;  // true until `SetReward` is called for the first time in a level
    bool startNextLevel = false;
};

}  // namespace DancingMinigameV2
