/*
 * Checks how coins, price locks and saved purchases work together in the wardrobe. The tests open
 * the scene through Enter, press item buttons through Choose or Tap, then compare the coin
 * balance, the locks and the worn clothes. Two of them call Kill and enter again, so what they
 * read afterwards has to come from saved data. Prices come from the catalogue, either as it stands
 * or from a changed copy.
 */
#include "engine/scene/Template.h"
#include "sdk/debug/console/DebugConsole.h"
#include "tests/game/styling/wardrobe/WardrobeRun.h"

class BuyingTest : public WardrobeRun {
protected:
    static bool LooksAffordable(const std::string& item) {
        return Panel("Glasses").ButtonOf(item)->dressUpLock->activePrice->IsShownItself();
    }
};

TEST_F(BuyingTest, ItemIsBoughtOnceForItsPrice) {
    // The amounts pin down the prices: Glasses_02 costs 10, so 9 coins are too few and 10 are just
    // enough, and Glasses_04 costs 40 - 25 = 15. The order matters, because a purchase outlives
    // its case: Glasses_02 must still be locked when the second case begins.
    const struct {
        const char* item;
        int coins, left;
        bool isBought;
    } CASES[] = {{"Glasses_02", 9, 9, false}, {"Glasses_02", 10, 0, true}, {"Glasses_04", 40, 25, true}};
    for (const auto& [item, coins, left, isBought] : CASES) {
        SCOPED_TRACE(testing::Message() << "coins before: " << coins);
        // Adds the difference to what the previous case left, for example 10 - 9 = 1 before the
        // second case.
        CoinsBar::AddCoins(coins - CoinsBar::GetCoinsCount());
        Enter();
        EXPECT_EQ(LooksAffordable(item), isBought);
        Choose(std::string("Glasses/") + item);
        Choose(std::string("Glasses/") + item);  // this second tap must not cost anything

        Kill();
        Enter();
        // Read after the restart, so this is the saved balance. A second charge for Glasses_04
        // would leave 10 instead of 25.
        EXPECT_EQ(CoinsBar::GetCoinsCount(), left);
        EXPECT_EQ(Panel("Glasses").ButtonOf(item)->IsLocked(), !isBought);
        EXPECT_EQ(Worn(), isBought ? Names{item} : Names{});
    }
}

TEST_F(BuyingTest, PriceTagsShowWhetherThePlayerHasEnoughCoins) {
    // With 20 coins the 15 for Glasses_04 are within reach. Buying Glasses_02 leaves 10, which is
    // too little, and the 5 from the ad bring the balance to exactly 15, which must count as
    // enough.
    CoinsBar::AddCoins(20);
    Enter();
    EXPECT_TRUE(LooksAffordable("Glasses_04"));
    Choose("Glasses/Glasses_02");
    EXPECT_FALSE(LooksAffordable("Glasses_04"));
    Wardrobe().CoinsAdWatched(5, Vector3(0));
    Advance(3);
    EXPECT_TRUE(LooksAffordable("Glasses_04"));
}

TEST_F(BuyingTest, PetWearsBoughtClothesAfterTheGameRestarts) {
    const auto putPricesOn = [](DressUpDatabase& all) {
        const auto price = [](PricedDressUp& thing) { thing.lockType = DressUpLockType::Coins, thing.coinsPrice = 7; };
        for (auto& item : all.defaultDressUps) price(item);
        for (auto& hairstyle : all.hairstyles) price(hairstyle);
        for (auto& set : all.sets)
            for (auto& item : set.dressUpItems) price(item);
    };
    ChangeCatalogue(putPricesOn);
    CoinsBar::AddCoins(20);
    Enter();
    Choose("Sets/School");
    Choose("Hairstyles/School");
    // The set and the hairstyle cost 7 each, and 20 - 14 = 6. The pieces of the set carry a price
    // too, but they are unlocked with the set and not charged one by one.
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 6);
    EXPECT_FALSE(Panel("Skirts").ButtonOf("Skirt_School_IAP")->IsLocked());

    Kill();
    ChangeCatalogue(putPricesOn);
    Enter();
    EXPECT_EQ(Worn().size(), 5u);
    EXPECT_EQ(Highlighted<DressUpCategorySets>(), Names{"School"});
    EXPECT_EQ(Highlighted<DressUpCategoryHairstyles>(), Names{"School"});
    // An outfit that was not bought must still be locked, or the checks above would also pass if
    // the restart had unlocked everything.
    EXPECT_TRUE(Panel("Sets").ButtonOf("Fire")->IsLocked());
}

TEST_F(BuyingTest, CatalogueContainsEachItemOnce) {
    // Counts are indexed by the enum's value, so Eye_07 must stay the highest value in use; a
    // higher one would write past the end.
    std::vector<int> times(int(UnicornDressUpItem::Eye_07) + 1);
    int coins = 0;
    for (const auto* list :
         {&DressUpDatabase::Instance()->defaultDressUps, &DressUpDatabase::Instance()->christmasDressUps})
        for (const DressUpData& item : *list) {
            times[int(item.dressUpItem)]++;
            coins += item.coinsPrice;
            const bool isFestive = item.ItemName().find("Christmas") != std::string_view::npos;
            EXPECT_EQ(isFestive, list == &DressUpDatabase::Instance()->christmasDressUps) << item.ItemName();
        }
    // A count of 0 means an item is in neither list, 2 that it is listed twice. Value 0 of the
    // enum is left out of the check.
    EXPECT_THAT(std::vector(times.begin() + 1, times.end()), testing::Each(1));
    EXPECT_EQ(coins, 555);
}

TEST_F(BuyingTest, TesterCanUnlockAllItemsForOneVisit) {
    // The console is created before the scene is loaded, so it has to survive the loading in
    // Enter.
    Template::Find("Debug/Console")->Copy()->Survive();
    Enter();
    EXPECT_FALSE(Scene::FindByName("UnlockAllClothes"));
    Harbleck::Utils::Debug::Console::DebugConsole::Instance()->Show();
    Advance(0.05);
    const int coins = CoinsBar::GetCoinsCount();
    const ClothesItemButton& glasses = *Panel("Glasses").ButtonOf("Glasses_02");

    Tap("ShowOrHideCoinsLocks");
    // Hiding the locks changes only what is drawn; the item itself stays locked until the next
    // button is tapped.
    EXPECT_TRUE(glasses.IsLocked() && !glasses.dressUpLock->parent->IsShownItself());
    Tap("UnlockAllClothes");
    Choose("Glasses/Glasses_02");
    EXPECT_EQ(Worn(), Names{"Glasses_02"});
    Tap("AddCoins");
    Advance(3);
    // The exact sum also shows that choosing the unlocked glasses cost nothing.
    EXPECT_EQ(CoinsBar::GetCoinsCount(), coins + 20);
    Tap("ShowOrHideUI");
    EXPECT_FALSE(Wardrobe().categoriesController->Object()->IsShown());

    Enter();
    EXPECT_TRUE(Panel("Glasses").ButtonOf("Glasses_02")->IsLocked());
}
