/*
 * Draws, stores and hands out the free gift of the day. `LoadData` reads the saved state, decides
 * whether the saved gift still counts, draws another if not, and saves the result, so that later
 * loads show the same gift. `ClaimFreeDailyReward` then takes the date, saves and grants. The day
 * number counts gifts taken, not calendar days, so a player who skips a week misses none of the
 * predefined gifts.
 */
#include "game/economy/daily/FreeDailyGift.h"

#include "engine/system/Random.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/daily/OnceADay.h"
#include "game/styling/DressUpDatabase.h"
#include "game/world/BaseRoomController.h"

namespace {

using Gift = ShopFreeRewardTypes;

constexpr SavedKey<int> FREE_REWARD_DAY{"free_reward_day", 1};
constexpr OnceADay FREE_REWARD_DATE{"free_reward_date"};
constexpr SavedKey<bool> FREE_REWARD_CLAIM{"free_reward_claimed"};
constexpr SavedKey<int> FREE_REWARD_ASSIGNED{"LastUsedFreeReward"};

constexpr int FIRST_GIFT_DAY = 2;  // there is no gift on day 1

struct ClothesGift {
    Gift gift;
    int day;
    DressUpCategoryType category;
    UnicornDressUpItem item;
};
constexpr ClothesGift CLOTHES[] = {{Gift::Glasses, 2, DressUpCategoryType::Glasses, UnicornDressUpItem::Glasses_02},
                                   {Gift::Cloak, 4, DressUpCategoryType::Cloak, UnicornDressUpItem::Cloaks_04}};
constexpr std::pair<Gift, HairColor> SPRAYS[] = {
    {Gift::HairSpray_Green, HairColor::Green}, {Gift::HairSpray_Blue, HairColor::Blue},
    {Gift::HairSpray_Pink, HairColor::Pink},   {Gift::HairSpray_Orange, HairColor::Orange},
    {Gift::HairSpray_Red, HairColor::Red},     {Gift::HairSpray_Yellow, HairColor::Yellow}};
constexpr std::pair<Gift, BoomboxType> BOOMBOXES[] = {{Gift::BoomBox1, BoomboxType::Flower},
                                                      {Gift::BoomBox2, BoomboxType::Fluffy},
                                                      {Gift::BoomBox3, BoomboxType::Unicorn}};

// The upper bound of `Int` is exclusive, so the index stays inside the table.
Gift AnyOf(const auto& table) {
    return table[Random::Shared().Int(0, int(std::size(table)))].first;
}

// Clothes are of use only once dressing up has spawned in the game and while the item isn't
// unlocked yet.
bool IsOfUse(const ClothesGift& clothes) {
    return PlayerDataManager::DressUpSpawned() &&
           !std::ranges::count(DressUpDatabase::LoadUnlockedItems(clothes.category), NameOf(clothes.item));
}

bool IsUselessClothes(Gift gift) {
    return std::ranges::any_of(CLOTHES,
                               [gift](const auto& clothes) { return clothes.gift == gift && !IsOfUse(clothes); });
}

// Chooses the gift of a day. Clothes that the player already has or can't use yet are replaced by coins.
Gift DrawGift(int day) {
    // Days 2 and 4 are in the table. Day 3 isn't, so it falls through to a random boombox.
    for (const ClothesGift& clothes : CLOTHES)
        if (clothes.day == day) return IsOfUse(clothes) ? clothes.gift : Gift::Coins;
    if (day <= FreeDailyGift::PREDEFINED_REWARD_DAYS) return AnyOf(BOOMBOXES);
    // The number is from 1 to 100: up to 5 gives a boombox, 6 to 25 coins, and 26 to 100 a
    // hairspray. Before hair coloring has spawned, that last range gives coins too.
    const int percent = Random::Shared().Int(1, 101);
    if (percent <= 5) return AnyOf(BOOMBOXES);
    return percent > 25 && PlayerDataManager::HairColoringSpawned() ? AnyOf(SPRAYS) : Gift::Coins;
}

void Grant(Gift gift) {
    if (gift == Gift::Coins) CoinsBar::AddCoins(FreeDailyGift::COIN_REWARD_AMOUNT);
    for (const ClothesGift& clothes : CLOTHES)
        if (clothes.gift == gift) DressUpDatabase::Unlock(clothes.category, NameOf(clothes.item));
    for (const auto& [spray, color] : SPRAYS) {
        if (spray != gift) continue;
        // The limit leaves room for the added spray, so the count can't overflow.
        const int count = std::min(PlayerDataManager::GetHairColorSprayCount(color), INT32_MAX - 1);
        PlayerDataManager::SetColorSprayCount(color, count + 1);
    }
    for (const auto& [boombox, type] : BOOMBOXES) {
        if (boombox != gift) continue;
        PlayerDataManager::AddBoombox(type);
        BaseRoomController::TryShowBoombox();
    }
}

}  // namespace

bool FreeDailyGift::IsAvailable() {
    return FREE_REWARD_DATE.IsDue();
}

FreeDailyGift FreeDailyGift::LoadData() {
    FreeDailyGift gift;
    // The lower limit turns the default of 1 into the first day with a gift. The upper one leaves
    // room for `currentDay++` in a claim.
    gift.currentDay = std::clamp(FREE_REWARD_DAY(), FIRST_GIFT_DAY, INT32_MAX - 1);
    // The saved flag stays true overnight, so it counts only until the next gift is due.
    gift.isClaimed = FREE_REWARD_CLAIM() && !IsAvailable();
    const auto saved = Gift(FREE_REWARD_ASSIGNED());
    // Rejects `None`, `FreePegasi` and numbers outside the enum, for which a gift is drawn
    // instead.
    const bool isGift = saved >= Gift::Glasses && saved <= Gift::BoomBox3;
    // Example: claiming the glasses on day 2 saves day 3 with the flag set. On the next date a
    // gift is due, so the glasses are of an earlier day and a boombox is drawn. `Save` then clears
    // the flag, and further loads keep that boombox.
    const bool isOfAnEarlierDay = FREE_REWARD_CLAIM() && IsAvailable();
    // Only an unclaimed gift is checked. Clothes just claimed are unlocked as well, and without
    // this condition the slot would show another gift instead of the one taken.
    const bool wasBoughtMeanwhile = !gift.isClaimed && IsUselessClothes(saved);
    const bool stays = isGift && !isOfAnEarlierDay && !wasBoughtMeanwhile;
    gift.assignedReward = stays ? saved : DrawGift(gift.currentDay);
    gift.Save();
    return gift;
}

bool FreeDailyGift::ClaimFreeDailyReward() {
    if (!CanGiveFreeReward()) return false;
    // From here on `IsAvailable` is false, so a second claim fails, even through another object
    // that was loaded earlier.
    FREE_REWARD_DATE.Take();
    isClaimed = true;
    currentDay++;
    Save();
    Grant(assignedReward);  // after `Save`, else the player could get the gift twice
    SavedData::SaveSoon();
    return true;
}

void FreeDailyGift::Save() const {
    FREE_REWARD_DAY.Set(currentDay);
    FREE_REWARD_CLAIM.Set(isClaimed);
    FREE_REWARD_ASSIGNED.Set(int(assignedReward));
}

std::optional<UnicornDressUpItem> FreeDailyGift::ClothesOf(ShopFreeRewardTypes gift) {
    const auto clothes = std::ranges::find(CLOTHES, gift, &ClothesGift::gift);
    return clothes == std::end(CLOTHES) ? std::nullopt : std::optional(clothes->item);
}
