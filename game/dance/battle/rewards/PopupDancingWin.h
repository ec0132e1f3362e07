// The battle's win popup. While it holds a present, each of its buttons first opens the shop and shows the prize there;
// then she gets what she asked for: the next level, the way home, or this popup again.
#pragma once

#include "game/dance/battle/rewards/DancingMinigameAnimatedStar.h"
#include "game/dance/moves/Reward.h"
#include "game/minigames/ResultPopups.h"

namespace DancingMinigameV2 {

class PopupDancingWin : public PopupMinigameWin {
public:
    Needed<Image> popupRenderer;
    std::shared_ptr<Artwork> winBoardWithReward, winBoardNoReward;
    Needed<Label> levelText;
    Needed<SceneObject> present;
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

    std::optional<RewardInfo> currentReward;  // until it has been shown
};

}  // namespace DancingMinigameV2
