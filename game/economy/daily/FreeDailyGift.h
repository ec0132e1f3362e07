// The gift that waits behind the purse, one on each day: first glasses, a boombox and a cloak, then what chance brings.
// All of it lies in the saved data; this is a look at it, and may be made anew at any time.
#pragma once

#include <optional>

#include "game/core/save/StylingTypes.h"

// Saved by number. -1 and 0 are no gifts.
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

    // Today's has not been taken.
    static bool IsAvailable();
    // Draws a gift if a new one is due; one that was drawn waits until it is taken.
    static FreeDailyGift LoadData();

    // The one that waits, or the last one that was taken.
    ShopFreeRewardTypes Assigned() const { return assignedReward; }
    bool IsClaimed() const { return isClaimed; }
    bool CanGiveFreeReward() const { return !isClaimed && IsAvailable(); }
    // False if it can't be given.
    bool ClaimFreeDailyReward();

    static std::optional<UnicornDressUpItem> ClothesOf(ShopFreeRewardTypes gift);

private:
    void Save() const;

    int currentDay = 0;
    ShopFreeRewardTypes assignedReward = ShopFreeRewardTypes::None;
    bool isClaimed = false;
};
