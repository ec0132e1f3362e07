// The player's progress with the seven daily bonuses. Each bonus is a box of coins in the main room; the last one also
// brings a new pet. A player who misses a day loses nothing. `DailyBonusController` shows the board.
#pragma once

#include "engine/system/DateTime.h"
#include "game/core/save/PetTypes.h"

struct DailyBonus {
    static constexpr int MAX_DAYS = 7;
    static constexpr int FINISHED = -1;
    static constexpr UnicornTypes REWARD_PET = UnicornTypes::PegasieBee;

    // The day of the next bonus, from 0 to 6, or FINISHED.
    static int UpcomingDayIndex();
    static int ClaimedDays();
    static DateTime LastTimeTakenDate();
    static bool CanGiveDailyBonus();
    // Marks today's bonus as claimed, and puts a box with these coins into the main room. Both are saved in one step,
    // so that the coins are neither lost nor paid twice if the game ends in between. Call it only if a bonus is
    // available.
    static void Claim(int coins);

    static bool IsDailyBonusRewardAvailable();
    static bool DailyBonusRewardClaimed();  // whether the player has received the pet that comes with the seventh bonus
    static void SetDailyBonusRewardClaimed();
};
