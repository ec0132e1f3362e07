// A win board that is no popup of the scene's manager, with a panel of its own to show the prize in. The battle's scene
// uses PopupDancingWin and the real shop; these two serve a scene that does without them.
#pragma once

#include "engine/ui/Canvas.h"
#include "game/dance/battle/stage/CharactersController.h"
#include "game/dance/moves/Reward.h"
#include "game/economy/shop/DanceShopTab.h"

namespace DancingMinigameV2 {

// A list of the shop, which knows how to scroll to a prize and unlock it.
struct PopupMenu {
    Needed<DanceShopTab> tab;
    Needed<Image> menuButtonRenderer;
    RECORD(tab, menuButtonRenderer)
};

class ShowRewardPopup : public Component {
public:
    Needed<SceneObject> popupObject;
    PopupMenu movesMenu, formationsMenu;
    Ref<CharactersController> characterController;  // may be none
    std::shared_ptr<Artwork> selectedButtonImg, defaultButtonImg;
    bool autostart = false;  // shows this by itself, to try the panel out:
    RewardInfo defaultReward;
    AUTHORED(Component, popupObject, movesMenu, formationsMenu, characterController, selectedButtonImg,
             defaultButtonImg, autostart, defaultReward)

    void ShowRewardAnimation(const RewardInfo& reward, Callback onComplete);
    // Cuts it short; the panel still closes and calls back.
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
    bool popupStart = true;  // nothing was set since the last level
    bool startNextLevel = false;
};

}  // namespace DancingMinigameV2
