// How a pet looks with certain saved clothes and colours, and what is saved when it is dressed.
#include <set>

#include "game/core/save/PlayerDataManager.h"
#include "game/styling/HairColorLoader.h"
#include "tests/game/styling/DressingRun.h"

using testing::ElementsAre;

namespace {

using PetLooksTest = DressingRun;
constexpr UnicornTypes BLUE_PET = UnicornTypes::SmallBlue, MINT_PET = UnicornTypes::SmallMint;
// Contains the type name of BLUE_PET and must change together with it.
constexpr const char* OUTFIT = "SmallBlue_clothes_save";
constexpr Color RED_PAINT{1, 0, 0, 1}, GREEN_PAINT{0, 1, 0, 1};

TEST_F(PetLooksTest, InvalidItemsOfASavedOutfitAreNotWorn) {
    const struct {
        const char* saved;
        std::vector<Item> worn;
        // In the cases below, {} for the hairstyle or pattern gives the enum's zero value and not
        // this initializer, so the table relies on Default being 0.
        Hairstyle hair = Hairstyle::Default;
        BodyPatterns pattern = BodyPatterns::Default;
        // Whether dressing the pet changes the saved text. Outfits with rejected items or an
        // unknown hairstyle are written back without them, while unreadable text and the pattern
        // -5 stay as they are.
        bool isRewritten = false;
    } CASES[] = {
        {"", {}},
        {R"({"items":[{"itemType":9,"item":36},{"itemType":1,"item":7},{"itemType":7,"item":1}],"hairstyle":2,
             "patternInfo":{"pattern":8,"color":{"r":1,"g":0,"b":0,"a":1}}})",
         {Item::Skirt_01, Item::Glasses_01, Item::Eye_01},
         Hairstyle::Fire,
         BodyPatterns::Tiger},
        // Invalid parts of an outfit are ignored, for example glasses (itemType 1) that the player hasn't bought.
        {R"({"items":[{"itemType":1,"item":8},{"itemType":9,"item":36}]})", {Item::Skirt_01}, {}, {}, true},
        // The Christmas hat (itemType 11) can only be worn at Christmas.
        {R"({"items":[{"itemType":11,"item":66},{"itemType":9,"item":36}]})", {Item::Skirt_01}, {}, {}, true},
        {R"({"items":[{"itemType":9,"item":36},{"itemType":9,"item":999},"hat"],"hairstyle":2})",
         {Item::Skirt_01},
         Hairstyle::Fire,
         {},
         true},
        {R"({"items":[{"itemType":9,"item":36}],"hairstyle":77})", {Item::Skirt_01}, {}, {}, true},
        {R"({"items":[{"itemType":9,"item":36}],"patternInfo":{"pattern":-5}})", {Item::Skirt_01}},
        {R"({"items":[{"itemType":9,"it)", {}},
        {"[3]", {}},
    };
    for (const auto& [saved, worn, hair, pattern, isRewritten] : CASES) {
        SCOPED_TRACE(saved);
        // Restarts first, so that nothing remembered from the previous case can dress the pet.
        StartAgain();
        SavedData::SetJSON(OUTFIT, saved);
        const auto& pet = Dressed(BLUE_PET);
        EXPECT_EQ(pet.GetDressUpItems(), worn);
        for (const Item item : worn) EXPECT_TRUE(Wears(pet, item)) << NameOf(item);
        // Also catches glasses that are worn although the case rejects them.
        EXPECT_EQ(Shown(pet, "dressUp_Glasses") != nullptr, std::ranges::count(worn, Item::Glasses_01) > 0);
        EXPECT_EQ(pet.GetHairstyle(), hair);
        EXPECT_TRUE(ShowsSkin(pet, "mane", hair == Hairstyle::Fire ? "dressUp/Hair_Fire" : "smallSkins/smallBlue"));
        EXPECT_EQ(pet.GetBodyPattern(), pattern);
        EXPECT_EQ(Shown(pet, "pattern") != nullptr, pattern != BodyPatterns::Default);
        EXPECT_EQ(SavedData::GetJSON(OUTFIT) != saved, isRewritten);
        // Loading the outfit directly must give the same items as dressing a pet, even when the
        // saved text was left alone.
        EXPECT_EQ(UnicornClothesSave::LoadSkinItems(BLUE_PET).GetItems(), worn);
    }
}

TEST_F(PetLooksTest, DressedPetWearsItsOutfitAtTheNextStart) {
    auto& pet = Dressed(BLUE_PET);
    // Showing a pet that has no outfit must not create a save.
    EXPECT_FALSE(SavedData::HasKey(OUTFIT));
    // The order matters: the second pair of shoes comes after the glasses, yet it is saved in the
    // first place, where the old pair was.
    for (const Item item : {Item::Shoes_10_Fire_IAP, Item::Glasses_01, Item::Shoes_01}) PutOn(pet, item);
    PutOn(pet, Item::Cloaks_01, false);
    pet.AddHairstyleToCurrentSkin(Hairstyle::Holographic, true);
    pet.SetBodyPattern(BLUE_PET, BodyPatterns::Stars, RED_PAINT, true);
    EXPECT_TRUE(Wears(pet, Item::Cloaks_01));
    EXPECT_EQ(pet.GetClothesItems().size(), 9) << "new shoes must replace the old ones together with their socks";
    // Only the start is compared, so the exact form of the remaining colour values doesn't matter.
    // The cloak is absent because it was put on without saving.
    EXPECT_THAT(SavedData::GetJSON(OUTFIT),
                testing::StartsWith(R"({"items":[{"itemType":6,"item":46},{"itemType":1,"item":7}],"hairstyle":4,)"
                                    R"("patternInfo":{"pattern":7,"color":{"r":1)"));
    StartAgain();
    const auto& tomorrow = Dressed(BLUE_PET);
    EXPECT_TRUE(Wears(tomorrow, Item::Shoes_01) && Wears(tomorrow, Item::Glasses_01));
    EXPECT_FALSE(Wears(tomorrow, Item::Cloaks_01));
    EXPECT_TRUE(ShowsSkin(tomorrow, "tail", "dressUp/Hair_Holo"));
    EXPECT_EQ(Shown(tomorrow, "pattern")->color, RED_PAINT);
}

TEST_F(PetLooksTest, NewClothesAppearWhereverThePetIsShown) {
    // The first two figures show the same type of pet and share one saved outfit. The third is of
    // another type and must not be affected.
    auto &one = Dressed(BLUE_PET), &twin = Dressed(BLUE_PET), &other = Dressed(MINT_PET);
    PutOn(one, Item::Glasses_01);
    PutOn(one, Item::Eye_01);
    EXPECT_TRUE(Wears(twin, Item::Glasses_01));
    EXPECT_FALSE(Wears(other, Item::Glasses_01) || Wears(other, Item::Eye_01));

    one.RemoveCategoryClothesFromCurrentSkin(DressUpItemType::Glasses, AttachmentsOf(DressUpItemType::Glasses));
    EXPECT_FALSE(Shown(one, "dressUp_Glasses"));
    // Putting clothes on reaches the twin at once, but taking them off doesn't: it keeps its
    // glasses until it is dressed again. A newly made figure follows the save and has none.
    EXPECT_TRUE(Wears(twin, Item::Glasses_01));
    EXPECT_FALSE(Shown(Dressed(BLUE_PET), "dressUp_Glasses"));

    PutOn(twin, Item::Skirt_01);
    // Dressing the twin starts from the saved outfit, not from what it shows, so its outdated
    // glasses go and the skirt joins the eye item.
    EXPECT_FALSE(Shown(twin, "dressUp_Glasses"))
        << "dressing the second figure has brought back the glasses that were taken off";
    EXPECT_THAT(UnicornClothesSave::LoadSkinItems(BLUE_PET).GetItems(), ElementsAre(Item::Eye_01, Item::Skirt_01));

    // Taking off something that was never worn must not create a save.
    other.RemoveCategoryClothesFromCurrentSkin(DressUpItemType::Skirt, AttachmentsOf(DressUpItemType::Skirt));
    EXPECT_FALSE(SavedData::HasKey("SmallMint_clothes_save"));
}

TEST_F(PetLooksTest, PuttingOnASkirtDoesNotEraseThePetsSavedGlasses) {
    auto& pet = Dressed(BLUE_PET);
    PutOn(pet, Item::Glasses_01);
    // SetSkin shows the bare pet but leaves the saved outfit alone. The next item is added to that
    // outfit, which is why the glasses come back together with the skirt.
    pet.SetSkin(BLUE_PET);
    EXPECT_FALSE(Wears(pet, Item::Glasses_01));
    PutOn(pet, Item::Skirt_01);
    EXPECT_TRUE(Wears(pet, Item::Glasses_01));
    EXPECT_THAT(UnicornClothesSave::LoadSkinItems(BLUE_PET).GetItems(), ElementsAre(Item::Glasses_01, Item::Skirt_01));
}

TEST_F(PetLooksTest, CallerOfResetSkinDecidesWhetherHairPaintAndClothesStay) {
    // Each bit of the counter stands for one thing to keep, so the loop covers all eight
    // combinations. With 5, hair and clothes stay and the paint goes.
    for (int keeps = 0; keeps < 8; keeps++) {
        const bool hair = keeps & 1, paint = keeps & 2, clothes = keeps & 4;
        SCOPED_TRACE(testing::Message() << "keeps hair: " << hair << ", paint: " << paint << ", clothes: " << clothes);
        auto& pet = Dressed(BLUE_PET);
        // Everything is put on again in each round, since the reset of the round before may have
        // removed it.
        PutOn(pet, Item::Shirt_01);
        pet.AddHairstyleToCurrentSkin(Hairstyle::Edgy, true);
        pet.SetBodyPattern(BLUE_PET, BodyPatterns::Cow, RED_PAINT, true);
        pet.ResetSkin(hair, paint, clothes, true);
        // The first figure shows the direct effect of the reset, and the newly made one shows what
        // was saved.
        for (const auto* figure : {&pet, &Dressed(BLUE_PET)}) {
            EXPECT_EQ(ShowsSkin(*figure, "mane", "dressUp/Hair_Edgy"), hair);
            EXPECT_EQ(Shown(*figure, "pattern") != nullptr, paint);
            EXPECT_EQ(Wears(*figure, Item::Shirt_01), clothes);
        }
        const SkinSaveClothes saved = UnicornClothesSave::LoadSkinItems(BLUE_PET);
        EXPECT_EQ(saved.hairstyle, hair ? Hairstyle::Edgy : Hairstyle::Default);
        // Without the paint the saved colour falls back to white.
        EXPECT_EQ(saved.patternInfo.color, paint ? RED_PAINT : WHITE);
        EXPECT_EQ(saved.HasCategoryItems(DressUpCategoryType::Shirt), clothes);
    }
}

TEST_F(PetLooksTest, TwoPetsCanWearTheSamePatternInDifferentColours) {
    auto &blue = Dressed(BLUE_PET), &mint = Dressed(MINT_PET);
    blue.SetBodyPattern(BLUE_PET, BodyPatterns::Hearts, RED_PAINT, true);
    mint.SetBodyPattern(MINT_PET, BodyPatterns::Hearts, WHITE, true);
    // `Default` changes only the colour of the pet's current pattern.
    mint.SetBodyPattern(MINT_PET, BodyPatterns::Default, GREEN_PAINT, true);
    // The colour belongs to the drawing, so pets with the same pattern need drawings of their own.
    // With a shared one, the green would show on the blue pet as well.
    EXPECT_EQ(Shown(blue, "pattern")->color, RED_PAINT);
    EXPECT_EQ(Shown(mint, "pattern")->color, GREEN_PAINT);
    EXPECT_EQ(SlotColor(mint, "pattern"), WHITE) << "the slot must stay white, or the pattern would be tinted twice";
    EXPECT_EQ(UnicornClothesSave::LoadSkinItems(MINT_PET).patternInfo.pattern, BodyPatterns::Hearts);
}

TEST_F(PetLooksTest, MissingClothesFileDoesNotEraseTheSavedOutfit) {
    const std::string saved = R"({"items":[{"itemType":1,"item":7}],"hairstyle":2})";
    SavedData::SetJSON(OUTFIT, saved);
    DressUpDatabase::Use(nullptr);
    EXPECT_FALSE(Shown(Dressed(BLUE_PET), "dressUp_Glasses"));
    // The pet is still created, without clothes, and the problem is logged once.
    EXPECT_EQ(Count("DressUpDatabase not found."), 1);
    EXPECT_EQ(SavedData::GetJSON(OUTFIT), saved);
    // The catalogue is shared by everything that looks up clothes, so it has to be put back before
    // the outfit can be worn again.
    DressUpDatabase::Use(Assets::Load<DressUpDatabase>("DressUp"));
    EXPECT_TRUE(Wears(Dressed(BLUE_PET), Item::Glasses_01));
}

TEST_F(PetLooksTest, MissingImageHidesOnlyItsOwnPart) {
    auto& pet = Dressed(BLUE_PET);
    // A copy, so the wrong path doesn't reach the catalogue and other pets.
    DressUpData shirt = *DressUpDatabase::Find(Item::Shirt_01);
    std::ranges::find(shirt.clothesItems, ClothesSlot::dressUp_shirts, &ClothesItem::slot)->spritePath = "Lost";
    pet.AddClothesToCurrentSkin(shirt, false);
    EXPECT_EQ(Count("Clothes sprite not found: Lost"), 1);
    EXPECT_FALSE(Shown(pet, "dressUp_shirts"));
    // The shirt consists of several pieces, and the sleeve still has its image.
    EXPECT_TRUE(Shown(pet, "dressUp_shirtsSleeve"));
}

TEST_F(PetLooksTest, DyedHairIsVisibleInEveryFrame) {
    PlayerDataManager::SaveHairColorUnicorn(BLUE_PET, HairColor::Green);
    auto& pet = Dressed(BLUE_PET);
    // Read before any time passes, so the colour must already be set when the pet is created.
    const Color green = SlotColor(pet, "mane");
    EXPECT_GT(green.g, green.r) << "the hair does not have its new colour in the first frame";
    Advance(1);
    // A new hairstyle, a reset and a restart of the animations could each put the slot back to its
    // original colour. The dye has to survive all three, even a reset that keeps nothing.
    pet.AddHairstyleToCurrentSkin(Hairstyle::School, true);
    EXPECT_EQ(SlotColor(pet, "mane"), green);
    pet.ResetSkin(false, false, false, true);
    EXPECT_EQ(SlotColor(pet, "mane"), green);
    pet.Animations()->ResetAllMainTracks();
    EXPECT_EQ(SlotColor(pet, "mane"), green);

    // Saving the value 40 has no visible effect: the mane stays green.
    PlayerDataManager::SaveHairColorUnicorn(BLUE_PET, HairColor(40));
    pet.SetSkinWithClothes(BLUE_PET);
    EXPECT_EQ(SlotColor(pet, "mane"), green);
    pet.SetSkinWithClothes(MINT_PET);
    // No colour was saved for this pet, so the dye of the previous one must not carry over.
    EXPECT_EQ(SlotColor(pet, "mane"), WHITE);
}

TEST_F(PetLooksTest, ClothesImagesWithoutAnItemAreNotSaved) {
    auto& pet = Dressed(BLUE_PET);
    PutOn(pet, Item::Skirt_01);
    // The unsaved round must come first. Once the glasses are kept, every new figure of this pet
    // wears them, and the check for false would fail.
    for (const bool isKept : {false, true}) {
        pet.AddNewClothesItems(DressUpDatabase::Find(Item::Glasses_01)->clothesItems, isKept);
        EXPECT_TRUE(Wears(pet, Item::Glasses_01) && Wears(pet, Item::Skirt_01));
        EXPECT_EQ(Wears(Dressed(BLUE_PET), Item::Glasses_01), isKept)
            << "glasses that belong to no item must be worn in the next scene only if they were saved";
        // The pieces name no item, so the list of items holds just the skirt, even in the round
        // that saves them.
        EXPECT_THAT(UnicornClothesSave::LoadSkinItems(BLUE_PET).GetItems(), ElementsAre(Item::Skirt_01));
    }
}

TEST_F(PetLooksTest, TemporaryClothesAreNotSavedForThePet) {
    auto& pet = Dressed(BLUE_PET);
    pet.AddClothesToCurrentSkin(*DressUpDatabase::Find(Item::Skirt_01), false);
    pet.AddHairstyleToCurrentSkin(Hairstyle::Edgy, false);
    pet.SetBodyPattern(BLUE_PET, BodyPatterns::Cow, RED_PAINT, false);
    // The same checks must succeed on the pet that was dressed and fail on a new figure, which
    // knows only the save.
    for (const auto* figure : {&pet, &Dressed(BLUE_PET)}) {
        const bool isChanged = figure == &pet;
        SCOPED_TRACE(isChanged);
        EXPECT_EQ(Wears(*figure, Item::Skirt_01), isChanged);
        EXPECT_EQ(ShowsSkin(*figure, "mane", "dressUp/Hair_Edgy"), isChanged);
        EXPECT_EQ(Shown(*figure, "pattern") != nullptr, isChanged);
    }
    EXPECT_FALSE(SavedData::HasKey(OUTFIT));
}

TEST_F(PetLooksTest, RandomHairColourIsNeverTheCurrentOne) {
    std::set<HairColor> drawn;
    // All six other colours must turn up as well. If they are equally likely, the chance that 200
    // draws leave one out is below one in a trillion.
    for (int i = 0; i < 200; i++) drawn.insert(HairColorLoader::GetRandomHairColor(HairColor::Red));
    EXPECT_EQ(drawn.size(), 6);
    EXPECT_FALSE(drawn.contains(HairColor::Red));
}

}  // namespace
