// The catalogue of clothes: every item can be worn, and bought items stay unlocked.
#include "game/pets/AnimalData.h"
#include "tests/game/styling/DressingRun.h"

namespace {

using CatalogueTest = DressingRun;

TEST_F(CatalogueTest, EveryItemFitsEveryBodyAndHasAnIcon) {
    const DressUpDatabase* catalogue = DressUpDatabase::Instance();
    ASSERT_TRUE(catalogue);
    for (const UnicornTypes type : {UnicornTypes::SmallBlue, UnicornTypes::TallEmo, UnicornTypes::PegasieBee}) {
        auto& pet = Dressed(type);
        for (const DressUpData& thing : catalogue->defaultDressUps) {
            // Nothing is saved here, but the pet keeps wearing earlier items, so each new one must
            // also displace whatever was in its slots.
            pet.AddClothesToCurrentSkin(thing, false);
            EXPECT_TRUE(Wears(pet, thing.dressUpItem, AnimalData::GetUnicornCategoryFromUnicornType(type)))
                << thing.ItemName();
            EXPECT_TRUE(thing.Thumbnail()) << thing.ItemName();
        }
        // Christmas clothes are checked for their icon, and through the error count at the end,
        // but not for being worn.
        for (const DressUpData& thing : catalogue->christmasDressUps) {
            pet.AddClothesToCurrentSkin(thing, false);
            EXPECT_TRUE(thing.Thumbnail()) << thing.ItemName();
        }
        for (const DressUpHairstyleData& hair : catalogue->hairstyles) {
            // Going back to the default first gives the pet's own mane to compare with. Every
            // other hairstyle must then show a different drawing, and the default must show the
            // very same one.
            pet.AddHairstyleToCurrentSkin(Hairstyle::Default, false);
            const SkinDrawing* own = Shown(pet, "mane");
            pet.AddHairstyleToCurrentSkin(hair.hairstyle, false);
            const bool isOwn = hair.hairstyle == Hairstyle::Default;
            EXPECT_EQ(Shown(pet, "mane") == own, isOwn) << hair.ItemName();
            EXPECT_TRUE(isOwn || hair.Thumbnail()) << hair.ItemName();
            EXPECT_TRUE(DressUpDatabase::IsHairstyleAvailable(hair.hairstyle)) << hair.ItemName();
        }
    }
    EXPECT_EQ(catalogue->hairstyles.size(), 6);
    for (const DressUpSetData& set : catalogue->sets) EXPECT_TRUE(set.Thumbnail()) << set.ItemName();
    // Covers all the clothes and hairstyles put on above, since errors are counted from the start
    // of the test.
    EXPECT_EQ(Errors(), 0);
}

TEST_F(CatalogueTest, ShirtsDifferForSmallAndTallPets) {
    const auto picture = [](Item item, UnicornCategory body) {
        // Compares the first piece of an item only.
        return DressUpDatabase::Find(item)->clothesItems.at(0).TryGetSprite(body);
    };
    using enum UnicornCategory;
    EXPECT_NE(picture(Item::Shirt_01, Small), picture(Item::Shirt_Fire_IAP, Small));
    EXPECT_NE(picture(Item::Shirt_01, Small), picture(Item::Shirt_01, Tall));
    // Flying pets share the shirt image of tall ones, while glasses have one image for small and
    // tall bodies.
    EXPECT_EQ(picture(Item::Shirt_01, Flying), picture(Item::Shirt_01, Tall));
    EXPECT_EQ(picture(Item::Glasses_01, Small), picture(Item::Glasses_01, Tall));
}

TEST_F(CatalogueTest, BoughtItemStaysUnlocked) {
    constexpr const char* KEY = "Glasses_category_items_unlocked";
    const auto isOpen = [] {
        return DressUpDatabase::IsUnlocked(DressUpCategoryType::Glasses, *DressUpDatabase::Find(Item::Glasses_02));
    };
    // This text breaks off inside a name. It must count as nothing unlocked, and the next Unlock
    // must replace it with valid JSON.
    SavedData::SetJSON(KEY, R"({"unlockButtonsItemNames":["Glasses_0)");
    EXPECT_FALSE(isOpen());
    EXPECT_TRUE(DressUpDatabase::Unlock(DressUpCategoryType::Glasses, "Glasses_02"));
    // A second unlock reports false and adds no duplicate to the list.
    EXPECT_FALSE(DressUpDatabase::Unlock(DressUpCategoryType::Glasses, "Glasses_02"));
    EXPECT_EQ(SavedData::GetJSON(KEY), R"({"unlockButtonsItemNames":["Glasses_02"]})");
    PutOn(Dressed(UnicornTypes::SmallBlue), Item::Glasses_02);
    StartAgain();
    EXPECT_TRUE(isOpen());
    // A saved item that isn't unlocked is dropped when the pet is dressed, so this also depends on
    // the unlock having lasted through the restart.
    EXPECT_TRUE(Wears(Dressed(UnicornTypes::SmallBlue), Item::Glasses_02));
}

}  // namespace
