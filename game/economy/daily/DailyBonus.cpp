/*
 * Progress consists of a saved index of the next day, the date of the last bonus and a flag for
 * the final pet. Claim stores the coins as a gift box for the room, then uses up today's bonus and
 * moves the index on. After the seventh day the index is FINISHED, and the pet remains available
 * until its flag is set.
 */
#include "game/economy/daily/DailyBonus.h"

#include "engine/system/Random.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/economy/daily/OnceADay.h"
#include "game/world/World.h"

static constexpr SavedKey<int> DAILY_BONUS_INDEX{"dailyBonusIndex"};
static constexpr OnceADay DAILY_BONUS_DATE{"dailyBonusDate"};
// Whether the player has received the pet of the seventh day.
static constexpr SavedKey<bool> DAILY_BONUS_CLAIMED{"dailyBonusClaimed"};

// Some old saved games contain the index 7 instead of `FINISHED`.
int DailyBonus::UpcomingDayIndex() {
    const int index = std::clamp(DAILY_BONUS_INDEX(), FINISHED, MAX_DAYS);
    return index == MAX_DAYS ? FINISHED : index;
}

int DailyBonus::ClaimedDays() {
    // The index counts from 0, so it equals the number of days claimed: index 3 means that days 0,
    // 1 and 2 are done.
    return UpcomingDayIndex() == FINISHED ? MAX_DAYS : UpcomingDayIndex();
}

DateTime DailyBonus::LastTimeTakenDate() {
    return DAILY_BONUS_DATE.LastDay();
}

bool DailyBonus::CanGiveDailyBonus() {
    return UpcomingDayIndex() != FINISHED && DAILY_BONUS_DATE.IsDue();
}

void DailyBonus::Claim(int coins) {
    // Callers must check CanGiveDailyBonus first: with FINISHED, which is -1, the index would be
    // set to 0 and the days would start again.
    const int day = UpcomingDayIndex();
    const bool isLast = day == MAX_DAYS - 1;
    if (day == 0 || isLast) AnalyticsTracker::TrackCustom("Daily bonus", isLast ? "Last day" : "First day");
    Random& random = Random::Shared();
    // Place the first box beside the player's first egg, where no button covers it.
    const float x = day == 0 ? 2.3f : random.Float(-11, -4), z = day == 0 ? -3.5f : random.Float(-4, -3.5f);
    GiftList gifts = GiftList::Load();
    gifts.list.push_back({.x = x,
                          .z = z,
                          .type = GiftboxType::Coins,
                          .coinAmount = coins,
                          .giftIndex = std::max(1, World::TOY_GIFT_INDEX()) - 1});
    gifts.Save();
    DAILY_BONUS_DATE.Take();
    DAILY_BONUS_INDEX.Set(isLast ? FINISHED : day + 1);
}

bool DailyBonus::IsDailyBonusRewardAvailable() {
    return UpcomingDayIndex() == FINISHED && !DailyBonusRewardClaimed();
}

bool DailyBonus::DailyBonusRewardClaimed() {
    return DAILY_BONUS_CLAIMED();
}

void DailyBonus::SetDailyBonusRewardClaimed() {
    DAILY_BONUS_CLAIMED.Set(true);
}
