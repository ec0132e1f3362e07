// The free daily gift, in the popup that a tap on the purse opens: what it contains, and when the player can take it.
#include <map>

#include "game/core/popups/PopupsManager.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/daily/FreeDailyGiftSlot.h"
#include "game/styling/DressUpDatabase.h"
#include "tests/game/economy/daily/DailyRoom.h"

// The gift's state lives in saved keys, and each call of `LoadData` builds a new gift from them.
// The tests therefore steer a gift by writing the keys, and load it again to see what has been
// stored.
class FreeGiftTest : public DailyRoom {
protected:
    using enum ShopFreeRewardTypes;

    // Takes the day's gift, then checks that it is gone both for the same object and for one that
    // is loaded again. A failed expectation does not stop the method, so the type is returned even
    // if the claim was refused.
    static ShopFreeRewardTypes TakeOn(int day) {
        SetDay(day);
        FreeDailyGift gift = FreeDailyGift::LoadData();
        EXPECT_TRUE(gift.ClaimFreeDailyReward());
        EXPECT_FALSE(gift.ClaimFreeDailyReward() || FreeDailyGift::LoadData().ClaimFreeDailyReward());
        EXPECT_EQ(FreeDailyGift::LoadData().Assigned(), gift.Assigned());
        return gift.Assigned();
    }
    // Clearing the date and the claimed flag makes a gift available again on the same day. The
    // number is stored unchecked, so tests can also pass `None` to force a new draw, or a number
    // that is no gift at all.
    static void LetWait(ShopFreeRewardTypes gift) {
        SavedData::DeleteKey("free_reward_date");
        SavedData::SetInt("free_reward_claimed", 0);
        SavedData::SetInt("LastUsedFreeReward", int(gift));
    }
    static void OpenWindow() {
        Tap("Interface/Purse");
        Advance(0.6);
    }
};

TEST_F(FreeGiftTest, FirstThreeGiftsAreGlassesABoomboxAndACloak) {
    PlayerDataManager::DressUpSpawned.Set(true);
    EXPECT_EQ(TakeOn(1), Glasses);
    EXPECT_THAT(TakeOn(2), testing::AnyOf(BoomBox1, BoomBox2, BoomBox3));
    // The week without a visit must not skip a gift: the third one depends on how many were taken,
    // not on the date.
    EXPECT_EQ(TakeOn(9), Cloak);
    // Restarting on the same day makes the checks below read what was saved, not what was left in
    // memory.
    ComeBackOn(9);
    EXPECT_EQ(SavedData::GetInt("free_reward_day"), 5);
    EXPECT_THAT(DressUpDatabase::LoadUnlockedItems(DressUpCategoryType::Glasses), testing::ElementsAre("Glasses_02"));
    EXPECT_THAT(DressUpDatabase::LoadUnlockedItems(DressUpCategoryType::Cloak), testing::ElementsAre("Cloaks_04"));
    EXPECT_EQ(PlayerDataManager::Boomboxes().size(), 1u);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 0);
    for (const auto clothes : {Glasses, Cloak})
        EXPECT_GT(DressUpDatabase::Find(*FreeDailyGift::ClothesOf(clothes))->coinsPrice, 0);
}

// Day 1 gives coins because dressing up is not available yet, and day 3 because the cloak is
// already unlocked. At 10 coins each, with none on day 2, that makes 20.
TEST_F(FreeGiftTest, CoinsReplaceClothesThatThePlayerCannotUse) {
    EXPECT_EQ(TakeOn(1), Coins);
    TakeOn(2);
    PlayerDataManager::DressUpSpawned.Set(true);
    DressUpDatabase::Unlock(DressUpCategoryType::Cloak, "Cloaks_04");
    EXPECT_EQ(TakeOn(3), Coins);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 20);

    // A stored gift is checked again when it is loaded: the glasses stay while the player lacks
    // them, and turn into coins once they are unlocked.
    LetWait(Glasses);
    SavedData::SetInt("free_reward_day", 2);
    EXPECT_EQ(FreeDailyGift::LoadData().Assigned(), Glasses);
    DressUpDatabase::Unlock(DressUpCategoryType::Glasses, "Glasses_02");
    EXPECT_EQ(TakeOn(4), Coins) << "glasses that the player has bought in the meantime must be replaced by coins";
}

TEST_F(FreeGiftTest, MostFreeGiftsAreHairSpraysAfterTheHairSalonOpens) {
    constexpr int DRAWS = 4000;
    // This is the value that the first test finds after the three fixed gifts, so from here on the
    // gifts are drawn at random.
    SavedData::SetInt("free_reward_day", 5);
    for (const bool hasSalon : {false, true}) {
        PlayerDataManager::HairColoringSpawned.Set(hasSalon);
        std::map<ShopFreeRewardTypes, double> share;
        for (int i = 0; i < DRAWS; i++) {
            // Without this reset, each load after the first would return the stored gift instead
            // of drawing another.
            LetWait(None);
            share[FreeDailyGift::LoadData().Assigned()] += 1.0 / DRAWS;
        }
        // The expected shares add up to 1: 0.95 + 0.05 without the salon, and 0.2 + 0.05 + 6 *
        // 0.125 with it. With 4000 draws, a share of 0.2 has a standard deviation of about 0.006,
        // so the tolerance leaves ample room for chance.
        EXPECT_NEAR(share[Coins], hasSalon ? 0.2 : 0.95, 0.03);
        EXPECT_NEAR(share[BoomBox1] + share[BoomBox2] + share[BoomBox3], 0.05, 0.02);
        for (int spray = int(HairSpray_Blue); spray <= int(HairSpray_Red); spray++)
            EXPECT_NEAR(share[ShopFreeRewardTypes(spray)], hasSalon ? 0.125 : 0, 0.03) << spray;
    }
}

TEST_F(FreeGiftTest, PlayerReceivesTheFreeGiftStoredInTheSavedGame) {
    using enum HairColor;
    // Saved games hold these numbers, so they must keep their meaning: 4 to 9 are the sprays in
    // the order below, and 10 to 12 the boomboxes.
    int number = 4;
    for (const HairColor color : {Blue, Pink, Yellow, Green, Orange, Red}) {
        LetWait(ShopFreeRewardTypes(number++));
        TakeOn(1);
        EXPECT_EQ(PlayerDataManager::GetHairColorSprayCount(color), 1) << NameOf(color);
    }
    for (const BoomboxType type : {BoomboxType::Flower, BoomboxType::Fluffy, BoomboxType::Unicorn}) {
        LetWait(ShopFreeRewardTypes(number++));
        TakeOn(1);
        EXPECT_EQ(PlayerDataManager::Boomboxes().back(), type);
    }
}

TEST_F(FreeGiftTest, RandomFreeGiftStaysTheSameAfterKillingTheGame) {
    TakeOn(5);
    // One minute after midnight is already a new day, so loading draws the second gift, a random
    // boombox.
    SetDay(6, 0, 1);
    const ShopFreeRewardTypes drawn = FreeDailyGift::LoadData().Assigned();
    KillAfterAutosave();
    // The clock goes back to the day of the last claim. The waiting gift must be refused, but
    // neither lost nor drawn again.
    SetDay(5, 23, 0);
    EXPECT_FALSE(FreeDailyGift::LoadData().ClaimFreeDailyReward());
    EXPECT_EQ(SavedData::GetInt("LastUsedFreeReward"), int(drawn));
    EXPECT_EQ(TakeOn(8), drawn);
    EXPECT_EQ(PlayerDataManager::Boomboxes().size(), 1u);
}

TEST_F(FreeGiftTest, InvalidSavedGiftIsReplacedByANewOne) {
    // These are the nearest numbers outside the valid range, whose last gift is 12.
    for (const int saved : {-1, 13}) {
        LetWait(ShopFreeRewardTypes(saved));
        EXPECT_EQ(FreeDailyGift::LoadData().Assigned(), Coins);
    }
}

TEST_F(FreeGiftTest, PurseShowsAnExclamationMarkWhileAGiftIsWaiting) {
    SavedData::SetInt("BackstageVisited", 1);
    int day = 1;
    for (const Scenes room : {Scenes::Room, Scenes::ArcadeRoom}) {
        SetDay(day++);
        Scene::Load(room);
        Advance(1.2);
        EXPECT_TRUE(IsSeen("Interface/Purse/Mark"));
        OpenWindow();
        const auto* slot = Scene::Find<FreeDailyGiftSlot>();
        ASSERT_TRUE(slot);
        EXPECT_EQ(slot->titleText->Text(), room == Scenes::Room ? "COINS" : "BOOMBOX");
        EXPECT_EQ(slot->priceText->Text(), "Free!");
        Tap("Popups/DailyGift/Slot");
        // The second tap must not give anything more: the count stays at 10 coins, also in the
        // second room, where the gift is a boombox.
        Tap("Popups/DailyGift/Slot");
        Advance(0.6);
        EXPECT_EQ(slot->priceText->Text(), "Come tomorrow!");
        EXPECT_EQ(CoinsBar::GetCoinsCount(), 10);
        EXPECT_FALSE(IsSeen("Interface/Purse/Mark"));
        Tap("Popups/DailyGift/Close");
        EXPECT_FALSE(PopupsManager::HasActivePopup());
    }
}

TEST_F(FreeGiftTest, EachGiftHasAnImage) {
    Enter();
    auto* slot = Scene::Find<FreeDailyGiftSlot>(true);
    for (int gift = int(Glasses); gift <= int(BoomBox3); gift++) {
        LetWait(ShopFreeRewardTypes(gift));
        // The popup stays closed in this test, so the slot has to be told to read each stored
        // gift.
        slot->Initialize();
        EXPECT_TRUE(slot->giftThumbnailImage->Picture()) << gift;
    }
}

TEST_F(FreeGiftTest, DisabledCoinsBarDoesNotOpenTheGiftPopup) {
    Enter();
    Advance(0.2);
    auto* purse = Scene::Find<CoinsBar>();
    purse->ChangeInteractivity(false);
    OpenWindow();
    // Interactivity is restored first, so that only the scene's own setting can block the second
    // tap.
    purse->ChangeInteractivity(true);
    purse->enableShopOpenInScene = false;
    CoinsBar::SetCoinbar(true);
    OpenWindow();
    EXPECT_FALSE(PopupsManager::HasActivePopup());
    EXPECT_EQ(purse->image->Picture(), purse->noAdsSprite);
    CoinsBar::SetCoinbar(false);
    // The test never sets `enableShopOpenInScene` back, so `SetCoinbar(false)` alone must make the
    // purse work again. This tap also proves that the earlier ones could have opened the popup.
    OpenWindow();
    EXPECT_TRUE(PopupsManager::HasActivePopup());
}
