/*
 * Compares the saved trophy level with the number of claimed rewards and tells the shelf what to
 * show. Each claim comes back through the shelf's event, which saves the new count and repeats the
 * check, so due rewards follow one another until none is left.
 */
#include "game/minigames/basketball/trophies/BasketBallRewardsController.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/minigames/basketball/BasketballGameController.h"

namespace Basketball {

void BasketBallRewardsController::DisableCamRestriction() {
    if (Instance()) Instance()->restrictCamPos = false;
}

void BasketBallRewardsController::OnRoomLoad() {
    if (!std::exchange(isInitialized, true)) InitializeRewards();
}

void BasketBallRewardsController::InitializeRewards() {
    trophyCount = std::clamp(PlayerDataManager::TrophyLevel(), 0, int(shelf->trophyPlacements.size()));
    rewardsClaimedCount = std::clamp(REWARDS_CLAIMED_KEY(), 0, int(rewards.size()));
    shelf->OnRewardOpened.Add(this, &BasketBallRewardsController::SaveRewardClaimed);

    const SavedKey<bool>& isNew = BasketballGameController::SCROLL_TO_TROPHY_FLAG;
    if (isNew() && trophyCount > 0) {
        // SpawnTrophy raises the shelf's count itself, so the newest trophy is left out here: with
        // 4 trophies, 3 are shown and the fourth is animated.
        shelf->InitTrophies(trophyCount - 1);
        shelf->SpawnTrophy();
        isNew.Set(false);
    } else {
        shelf->InitTrophies(trophyCount);
    }
    shelf->SetTrophiesTransparency();
    CheckIfRewardAvailable();
}

void BasketBallRewardsController::CheckIfRewardAvailable() {
    for (int i = 0; i < std::ssize(rewardThumbnails); i++) rewardThumbnails[i]->SetShown(i >= rewardsClaimedCount);
    // The division rounds down: 5 trophies allow 2 rewards, so one is due after 1 claim and none
    // after 2.
    restrictCamPos = rewardsClaimedCount < trophyCount / 2;
    if (!restrictCamPos) return;
    const BasketballTrophyReward reward = rewards.at(size_t(rewardsClaimedCount));
    // A pet that the player already has is replaced by 50 coins.
    const bool isOwned = PetOf(reward) && PlayerDataManager::AnimalExists(*PetOf(reward));
    shelf->SetRewardAvailable(isOwned ? BasketballTrophyReward::Coins50 : reward);
}

void BasketBallRewardsController::SaveRewardClaimed() {
    REWARDS_CLAIMED_KEY.Set(++rewardsClaimedCount);
    CheckIfRewardAvailable();
}

}  // namespace Basketball
