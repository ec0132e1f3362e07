// Clothes of the fairy girl and of the mannequin.
#include "game/core/save/PlayerDataManager.h"
#include "game/styling/FairyGirlSkinController.h"
#include "game/styling/Mannequin.h"
#include "tests/game/styling/DressingRun.h"

namespace {

class FairyAndMannequinTest : public DressingRun {
protected:
    // Builds the scene again on every call, so a fairy from a later call shows what was saved
    // rather than what an earlier figure wore. Advance(0) lets her components start before she is
    // used.
    static FairyGirlSkinController& Fairy() {
        Scene::Build(R"({"objects": [{"name": "Fairy", "Figure": {"skeleton": "FairyGirl"}, "FigureAnimator": {},
                                      "FairyGirlSkinController": {}}]})");
        Advance(0);
        return *Scene::Find<FairyGirlSkinController>();
    }
    // Judges by the front piece alone. The slot must hold a drawing even when the shoes are off,
    // because its picture is read directly.
    static bool WearsBlueShoes(const FairyGirlSkinController& fairy) {
        const auto& pieces = DressUpDatabase::Find(FairyDressUpItem::Shoes_Blue)->clothesItems;
        const auto front =
            std::ranges::find(pieces, ClothesAttachmentFairyGirl::shoeFront, &ClothesItemFairyGirl::attachmentName);
        return Shown(fairy, "shoeL")->picture == front->TryGetSprite();
    }
    // Hides the PutOn of the base class for this fixture and always saves the item.
    static void PutOn(FairyGirlSkinController& fairy, FairyDressUpItem item) {
        fairy.AddClothesToCurrentSkin(*DressUpDatabase::Find(item), true);
    }
};

TEST_F(FairyAndMannequinTest, FairyGirlCanWearAllClothesMadeForHer) {
    auto& fairy = Fairy();
    for (const DressUpDataFairyGirl& thing : DressUpDatabase::Instance()->defaultDressUpFairy) {
        fairy.AddClothesToCurrentSkin(thing, true);
        // Clothes from earlier rounds may still be on, so only the pieces of this item are
        // required.
        EXPECT_THAT(fairy.GetClothesItems(), testing::IsSupersetOf(thing.clothesItems)) << thing.ItemName();
        EXPECT_TRUE(thing.Thumbnail()) << thing.ItemName();
    }
    EXPECT_EQ(Errors(), 0);
}

TEST_F(FairyAndMannequinTest, FairyGirlKeepsHerOutfitUntilItIsTakenOff) {
    // The entry with item 99 must outlast both changes of shoes. The blue shoes replace the
    // default ones, which are of the same type 6, and leave other entries alone.
    SavedData::SetJSON("fairy_clothes_save", R"({"items":[{"itemType":14,"item":99}]})");
    PlayerDataManager::SaveHairColorFairyGirl(HairColor::Green);
    PutOn(Fairy(), FairyDressUpItem::Shoes_Default);
    PutOn(Fairy(), FairyDressUpItem::Shoes_Blue);
    EXPECT_EQ(SavedData::GetJSON("fairy_clothes_save"),
              R"({"items":[{"itemType":14,"item":99},{"itemType":6,"item":10}]})");
    StartAgain();
    auto& fairy = Fairy();
    EXPECT_TRUE(WearsBlueShoes(fairy));
    EXPECT_GT(SlotColor(fairy, "hairFront").g, SlotColor(fairy, "hairFront").r);

    using enum ClothesAttachmentFairyGirl;
    fairy.RemoveCategoryClothesFromCurrentSkin(DressUpItemType::Shoe, {shoeFront, shoeInner, shoeOuter});
    EXPECT_FALSE(WearsBlueShoes(fairy));
    // A new fairy is asked here, which proves that the removal was saved too.
    EXPECT_FALSE(Fairy().HasSelectedCategoryItem(DressUpCategoryType::Shoe));

    PutOn(Fairy(), FairyDressUpItem::Shoes_Blue);
    Fairy().ResetSkin();
    EXPECT_FALSE(WearsBlueShoes(Fairy()));
    // Unlike taking off the shoes, a reset clears the whole save, including the entry with item
    // 99.
    EXPECT_EQ(SavedData::GetJSON("fairy_clothes_save"), R"({"items":[]})");
}

TEST_F(FairyAndMannequinTest, MissingClothesFileDoesNotEraseTheSavedOutfit) {
    SavedData::SetJSON("fairy_clothes_save", R"({"items":[{"itemType":6,"item":10}]})");
    // Without the catalogue no saved item can be resolved, so she appears without clothes. The
    // save must stay as it was, and the shoes return once the catalogue is loaded again.
    DressUpDatabase::Use(nullptr);
    EXPECT_TRUE(Fairy().GetClothesItems().empty());
    DressUpDatabase::Use(Assets::Load<DressUpDatabase>("DressUp"));
    EXPECT_TRUE(WearsBlueShoes(Fairy()));
}

TEST_F(FairyAndMannequinTest, MannequinShowsOnlyOneItem) {
    auto& mannequin = *Template::Find("Pets/Mannequin")->Copy()->Get<MannequinSkinController>();
    // Glasses and shirt use different slots, so the glasses vanish only if the second call clears
    // the first item.
    mannequin.SetMannequinSkin(*DressUpDatabase::Find(Item::Glasses_01));
    mannequin.SetMannequinSkin(*DressUpDatabase::Find(Item::Shirt_01));
    Advance(0);  // the mannequin's `OnStart` must keep the item
    EXPECT_TRUE(Wears(mannequin, Item::Shirt_01, UnicornCategory::Tall));
    EXPECT_FALSE(Shown(mannequin, "dressUp_Glasses"));
    EXPECT_THAT(mannequin.Get<Figure>()->Tracks().Current(0)->Name(), testing::StartsWith("pose"));
}

}  // namespace
