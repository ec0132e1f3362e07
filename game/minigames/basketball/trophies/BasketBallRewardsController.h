// Gives the player a reward for every second basketball trophy. When the main room loads, this component fills the
// shelf with the saved trophies and lets the shelf give the due rewards one after the other. If the player leaves
// before receiving a reward, it is given on the next visit.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/minigames/basketball/trophies/BasketBallTrophyShelf.h"
#include "sdk/core/save/SavedKey.h"

namespace Basketball {

class BasketBallRewardsController : public Singleton<BasketBallRewardsController>, public IRoomThing {
public:
    Needed<BasketBallTrophyShelf> shelf;
    std::vector<BasketballTrophyReward> rewards;     // in the order in which the player earns them
    std::vector<Ref<SceneObject>> rewardThumbnails;  // the images of the rewards on the shelf
    AUTHORED(Singleton, shelf, rewards, rewardThumbnails)

    static constexpr SavedKey<int> REWARDS_CLAIMED_KEY{"BasketRewardsClaimed"};

    // True while a reward is due and its animation hasn't begun yet. Nothing else may move the camera then.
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
