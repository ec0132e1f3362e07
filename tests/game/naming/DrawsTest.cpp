/*
 * Checks what the naming game offers to choose from. Most tests first set up the saved pets and
 * their choices, then let OpenFor build the offers for one pet, and finally draw many times to see
 * the whole range. That order matters, because ownership and other pets' outfits decide what is on
 * offer. The last test plays the real scene with touches instead.
 */
#include <set>

#include "game/styling/DressUpDatabase.h"
#include "tests/game/naming/NamingRun.h"

class DrawsTest : public NamingRun {
protected:
    static void OpenFor(UnicornTypes pet) {
        Scene::Build(R"({"objects": [{"template": "Naming/Database"}]})");
        NamingDatabase::InitAvailableUnicornsAndDressUps(pet);
    }
    // Draws three items 400 times, 1200 in all, so that even a range of about 60 items is almost
    // certain to turn up completely. The exact sizes expected by the tests rest on this.
    template <class T, class Draw>
    static std::set<T> AllOffered(Draw draw, T exception) {
        std::set<T> all;
        for (int i = 0; i < 400; i++)
            for (const T& one : draw(3, exception)) all.insert(one);
        return all;
    }
};

TEST_F(DrawsTest, PlayerCanChooseFromAtLeast17NamesColoursHobbiesAndOutfits) {
    OpenFor(SmallBlue);
    EXPECT_GE(AllOffered(NamingDatabase::GetRandomNames, std::string()).size(), 60u);
    EXPECT_EQ(AllOffered(NamingDatabase::GetRandomColors, FavoriteColor::None).size(), 17u);
    const auto hobbies = AllOffered(NamingDatabase::GetRandomHobbies, Hobby::None);
    EXPECT_EQ(hobbies.size(), 19u);
    for (const Hobby hobby : hobbies)
        EXPECT_TRUE(NamingDatabase::GetHobbyToySprite(hobby) && NamingDatabase::GetHobbyIconSprite(hobby));
    const auto outfits = AllOffered(NamingDatabase::GetRandomDressUpItems, UnicornDressUpItem::None);
    // Outfits of other pets are withheld, so 40 pets can take 40 of the 47 outfits and still leave
    // 7 for the last one.
    EXPECT_GE(outfits.size(), 47u) << "the last of 41 pets would have too few outfits to choose from";
    for (const UnicornDressUpItem item : outfits) {
        EXPECT_TRUE(NamingDatabase::GetDressUpSprite(item));
        EXPECT_EQ(DressUpDatabase::Find(item)->lockType, DressUpLockType::Unlocked);
    }
}

TEST_F(DrawsTest, PlayerIsOfferedNeitherTheCurrentNorThePreviouslyOfferedColours) {
    OpenFor(SmallBlue);
    std::vector<FavoriteColor> last;
    for (int i = 0; i < 100; i++) {
        const auto batch = NamingDatabase::GetRandomColors(3, FavoriteColor::Pink);
        std::set<FavoriteColor> together(batch.begin(), batch.end());
        together.insert(last.begin(), last.end());
        together.insert(FavoriteColor::Pink);
        // The set holds the batch of three, Pink and the previous batch. It reaches full size only
        // if nothing repeats: 4 in the first round, when last is empty, and 7 from then on.
        ASSERT_EQ(together.size(), 4 + last.size());
        last = batch;
    }
}

TEST_F(DrawsTest, PlayerNamingAPetCannotChooseAnotherPetsOutfit) {
    PlayerDataManager::SetNamingData(TallEmo, {.name = "Pip", .dressUp = UnicornDressUpItem::Shirt_01});
    PlayerDataManager::SetNamingData(SmallBlue, {.name = "", .dressUp = UnicornDressUpItem::Shirt_03});
    OpenFor(SmallBlue);
    const auto outfits = AllOffered(NamingDatabase::GetRandomDressUpItems, UnicornDressUpItem::None);
    EXPECT_FALSE(outfits.contains(UnicornDressUpItem::Shirt_01));
    EXPECT_TRUE(outfits.contains(UnicornDressUpItem::Shirt_03)) << "the pet's own earlier outfit must be offered again";
    // Names are not reserved as outfits are, so the name of TallEmo may be given to a second pet.
    EXPECT_TRUE(AllOffered(NamingDatabase::GetRandomNames, std::string()).contains("Pip"));
}

TEST_F(DrawsTest, PlayerWithFourGrownPetsCanOnlyChooseOwnedPetsAsBestFriends) {
    OwnAll({SmallBlue, SmallMint, TallEmo});
    Own(PegasieBee, AnimalLifeTypes::Egg);
    OpenFor(SmallBlue);
    // Three grown pets and an egg are not enough to narrow the offer, so every pet except
    // SmallBlue can be drawn. The fourth grown pet limits it to owned ones, and there the egg
    // counts too.
    EXPECT_EQ(AllOffered(NamingDatabase::GetRandomUnicorns, None).size(), 40u);
    Own(TallLocks);
    OpenFor(SmallBlue);
    EXPECT_EQ(AllOffered(NamingDatabase::GetRandomUnicorns, None),
              (std::set{SmallMint, TallEmo, TallLocks, PegasieBee}));
}

TEST_F(DrawsTest, PlayerCanChooseFromUpToThreeBestFriendsForThePet) {
    for (int family = 4; family <= 8; family++) {
        for (int i = 0; i < family; i++) Own(UnicornTypes(i));
        PlayerDataManager::SetNamingData(SmallBlue, {.name = "", .bff = SmallChonky});
        // SmallBlue already has a friend, so none of the four blows is free. At 5 coins each they
        // use up the 20 exactly.
        SavedData::SetInt("Coins", 20);
        StartAgain();
        Screen::SetSize(1280, 720);
        EnterWith(SmallBlue);
        GoTo(NamingArea::BFF);
        for (int refresh = 0; refresh < 4; refresh++) {
            SCOPED_TRACE(testing::Message() << family << " pets, refresh " << refresh);
            const UnicornTypes present = Game().Record().bff;
            ASSERT_NO_FATAL_FAILURE(Blow());
            // The pet itself and its present friend are left out: a family of 4 leaves 2 choices,
            // one of 5 leaves 3, and larger families stay at 3.
            ASSERT_EQ(int(Choices().size()), std::min(3, family - 2));
            for (const NamingItem* choice : Choices()) EXPECT_NE(choice->Text(), NameOf(present));
            // Even rounds pick nothing, so the next blow must replace choices that are still on
            // display.
            if (refresh % 2 == 0) continue;
            const std::string picked = PickFirst();
            EXPECT_EQ(NameOf(Game().Record().bff), picked);
        }
        EXPECT_EQ(SavedData::GetInt("Coins"), 0);
        Scene::Load(Scenes::Intro);
        Advance(0.1);
    }
}
