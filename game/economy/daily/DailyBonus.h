// How far the player is with the seven daily bonuses. Each is a box of coins in the main room, and the last one also
// brings the bee's egg. A day that is missed costs nothing. The board that shows it is the DailyBonusController.
#pragma once

#include "engine/system/DateTime.h"
#include "game/core/save/PetTypes.h"

struct DailyBonus {
    static constexpr int MAX_DAYS = 7;
    static constexpr int FINISHED = -1;
    static constexpr UnicornTypes REWARD_PET = UnicornTypes::PegasieBee;

    // From 0 to 6, or FINISHED.
    static int UpcomingDayIndex();
    static int ClaimedDays();
    static DateTime LastTimeTakenDate();
    static bool CanGiveDailyBonus();
    // Saves the box and the day in one step, so that no stop pays twice or not at all. Only while one can be given.
    static void Claim(int coins);

    static bool IsDailyBonusRewardAvailable();
    static bool DailyBonusRewardClaimed();  // the pet has hatched here
    static void SetDailyBonusRewardClaimed();
};
