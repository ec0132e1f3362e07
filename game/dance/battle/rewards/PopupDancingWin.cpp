#include "game/dance/battle/rewards/PopupDancingWin.h"

#include "game/core/popups/PopupsManager.h"
#include "game/dance/battle/DanceGameController.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/shop/ShopPopup.h"

namespace DancingMinigameV2 {

void PopupDancingWin::Init(std::string_view level, std::optional<RewardInfo> reward) {
    currentReward = std::move(reward);
    levelText->SetText(level);
    popupRenderer->SetPicture(currentReward ? winBoardWithReward : winBoardNoReward);
    present->SetShown(currentReward.has_value());
}

void PopupDancingWin::FinishAnimating() {
    PopupMinigameWin::FinishAnimating();
    for (const auto& star : animatedStars) star->Activate(true);
}

void PopupDancingWin::OnDisable() {
    PopupMinigameWin::OnDisable();
    for (const auto& star : animatedStars)
        if (star) star->ResetStar();
}

// --- The popup's buttons

void PopupDancingWin::PresentClick() {
    AfterPresenting([] { PopupsManager::ShowPopup(Popups::Win); });
}

void PopupDancingWin::NextLevelButton() {
    AfterPresenting([] { DanceGameController::Instance()->NextLevel(); });
}

void PopupDancingWin::ExitGame() {
    AfterPresenting([this] { PopupMinigameWin::ExitGame(); });
}

// Calls `then`. If the player has won a reward, shows it in the shop first, and calls `then` when the shop is closed.
void PopupDancingWin::AfterPresenting(std::function<void()> then) {
    ShopPopup* shop = ShopPopup::OfScene();
    if (!currentReward || !shop) return then();
    CoinsBar::SetActive(false);  // the shop, which opens next, has its own coins bar
    PopupsManager::ShowPopup(Popups::Shop);
    shop->PrepareReward(currentReward->itemName, [this, then] {
        DanceGameController& battle = *DanceGameController::Instance();
        battle.charactersController->ResetCharacterPosition(CharacterType::Opponent);
        PopupsManager::CloseActivePopup();
        CoinsBar::SetActive(true);
        InitNoReward(battle.GetLevelText());
        then();
    });
}

}  // namespace DancingMinigameV2
