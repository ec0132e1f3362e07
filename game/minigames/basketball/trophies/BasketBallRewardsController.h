// Every second trophy brings a present. When the main room loads, this fills the shelf from what is saved and has it
// pay the presents that are due, one after the other. One that was not paid, because the player left, is due again.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/minigames/basketball/trophies/BasketBallTrophyShelf.h"
#include "sdk/core/save/SavedKey.h"

namespace Basketball {

class BasketBallRewardsController : public Singleton<BasketBallRewardsController>, public IRoomThing {
public:
    Needed<BasketBallTrophyShelf> shelf;
    std::vector<BasketballTrophyReward> rewards;     // in the order in which they are earned,
    std::vector<Ref<SceneObject>> rewardThumbnails;  // and their pictures on the shelf
    AUTHORED(Singleton, shelf, rewards, rewardThumbnails)

    static constexpr SavedKey<int> REWARDS_CLAIMED_KEY{"BasketRewardsClaimed"};

    // From the moment a present is due until its show begins.
    static bool RestrictCamPos() { return Instance() && Instance()->restrictCamPos; }
    static void DisableCamRestriction();

    ThingKind Kind() const override { return ThingKind::TrophyShelf; }
    void OnRoomLoad() override;
    bool HoldsCamera() const override { return RestrictCamPos(); }

private:
    void InitializeRewards();
    void CheckIfRewardAvailable();
    void SaveRewardClaimed();

    int trophyCount = 0, rewardsClaimedCount = 0;
    bool isInitialized = false, restrictCamPos = false;
};

}  // namespace Basketball
