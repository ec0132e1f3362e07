// The popup that appears when the player has won a dance battle.
#pragma once

#include "game/dance/battle/rewards/DancingMinigameAnimatedStar.h"
#include "game/dance/moves/Reward.h"
#include "game/minigames/ResultPopups.h"

namespace DancingMinigameV2 {

// While a reward is pending and the scene has a shop, each button first presents the reward there
// and runs its own action afterwards. The presentation ends with `InitNoReward`, so the next press
// acts directly.
class PopupDancingWin : public PopupMinigameWin {
public:
    Needed<Image> popupRenderer;
    std::shared_ptr<Artwork> winBoardWithReward, winBoardNoReward;
    Needed<Label> levelText;
    Needed<SceneObject> present;
    // Started together, all as earned, once the popup's own animation has finished. Disabling the
    // popup resets them, so that they can fly again next time.
    std::vector<Ref<DancingMinigameAnimatedStar>> animatedStars;
    AUTHORED(PopupMinigameWin, popupRenderer, winBoardWithReward, winBoardNoReward, levelText, present, animatedStars)

    void InitWithReward(std::string_view level, RewardInfo reward) { Init(level, std::move(reward)); }
    void InitNoReward(std::string_view level) { Init(level, {}); }

    void PresentClick();
    void NextLevelButton();
    void ExitGame() override;
    OPERATIONS(PresentClick, NextLevelButton)

protected:
    void FinishAnimating() override;
    void OnDisable() override;

private:
    void Init(std::string_view level, std::optional<RewardInfo> reward);
    void AfterPresenting(std::function<void()> then);

    std::optional<RewardInfo> currentReward;  // the reward that the player hasn't seen yet
};

}  // namespace DancingMinigameV2
