// The free gift that the player can take once a day after tapping the purse. The first gifts are glasses, a boombox and
// a cloak, the later ones are random.
#pragma once

#include <optional>

#include "game/core/save/StylingTypes.h"

// Saved games contain these numbers. -1 and 0 mean that there is no gift.
// clang-format off
enum class ShopFreeRewardTypes {
    FreePegasi = -1, None, Glasses, Cloak, Coins,
    HairSpray_Blue, HairSpray_Pink, HairSpray_Yellow, HairSpray_Green, HairSpray_Orange, HairSpray_Red,
    BoomBox1, BoomBox2, BoomBox3,
};
// clang-format on

class FreeDailyGift {
public:
    static constexpr int PREDEFINED_REWARD_DAYS = 4;
    static constexpr int COIN_REWARD_AMOUNT = 10;

    // Whether today's gift hasn't been taken yet.
    static bool IsAvailable();
    // Chooses a gift if a new one is due. A chosen gift stays the same until it is taken.
    static FreeDailyGift LoadData();

    // Today's gift, or the last gift that the player has taken if there is no new one yet.
    ShopFreeRewardTypes Assigned() const { return assignedReward; }
    bool IsClaimed() const { return isClaimed; }
    bool CanGiveFreeReward() const { return !isClaimed && IsAvailable(); }
    // Gives today's gift to the player. Returns false if it isn't available.
    bool ClaimFreeDailyReward();

    static std::optional<UnicornDressUpItem> ClothesOf(ShopFreeRewardTypes gift);

private:
    void Save() const;

    int currentDay = 0;
    ShopFreeRewardTypes assignedReward = ShopFreeRewardTypes::None;
    bool isClaimed = false;
};
