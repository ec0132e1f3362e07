/*
 * Plays the wardrobe as a player would and checks clothes, lists, tabs, sounds and the animations
 * of the pet. Most tests open the scene with Enter, act through Tap or Choose, and compare what
 * the character wears with the buttons that are highlighted. Tests of saving call StartAgain and
 * enter once more, so the same state has to be rebuilt from saved data. Tests of movement depend
 * on exact waiting times, because they touch lists that are still rolling or animations that are
 * still playing.
 */
#include "engine/audio/Audio.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Template.h"
#include "engine/system/Background.h"
#include "engine/system/Random.h"
#include "game/core/save/PlayerDataManager.h"
#include "tests/game/styling/wardrobe/WardrobeRun.h"

using testing::ElementsAre;
using testing::IsEmpty;

class DressingTest : public WardrobeRun {
protected:
    // The animations with which a pet answers a tap or shows new clothes.
    static std::vector<ZumbleAnimation> Reactions() {
        const UnicornDressUpAnimator& animator = *Pet().unicornAnimator;
        // The list is a copy, so appending the clothes animations leaves the animator's own list
        // as it was.
        std::vector<ZumbleAnimation> reactions = animator.unicornClickAnimations;
        for (const auto& entry : animator.dressUpAnimations) std::ranges::copy(entry.anims, back_inserter(reactions));
        return reactions;
    }
};

TEST_F(DressingTest, OutfitIsHighlightedWhileThePetWearsAllOfItsPieces) {
    // The choices are made from left to right, and the second list names the set that must be
    // highlighted at the end. Extra items such as a cloak over Fire don't matter, but replacing or
    // removing a piece of the set does: Shoes_01 ends Fire, and putting Shoes_10_Fire_IAP back
    // completes it again.
    const struct {
        Names choices, set;
    } CASES[] = {
        {{"Sets/Fire"}, {"Fire"}},
        {{"Sets/Fire", "Sets/School"}, {"School"}},
        {{"Cloaks/Cloaks_01", "Necklaces/Necklace_01", "Sets/School"}, {"School"}},
        {{"Sets/Fire", "Cloaks/Cloaks_01"}, {"Fire"}},
        {{"Sets/Fire", "Cloaks/Cloaks_01", "Cloaks/"}, {"Fire"}},
        {{"Sets/School", "Necklaces/Necklace_12_Fire_IAP"}, {"School"}},
        {{"Sets/Fire", "Shoes/Shoes_01"}, {}},
        {{"Sets/Fire", "Shoes/Shoes_01", "Shoes/Shoes_10_Fire_IAP"}, {"Fire"}},
        {{"Sets/Fire", "Glasses/"}, {}},
        {{"Sets/Fire", "Prints/Print_01"}, {}},  // the print replaces the set's shirt, so the set is incomplete
        {{"Sets/Fire", "Sets/"}, {}},
        {{"Sets/Fire", "Sets/", "Shirts/Shirt_Fire_IAP"}, {}},
    };
    Enter();
    for (const auto& [choices, set] : CASES) {
        SCOPED_TRACE(testing::PrintToString(choices));
        // The cases share one visit, so clothes from the previous case must come off first.
        Wardrobe().removeAllClothesButton->OnClick();
        for (const std::string& choice : choices) Choose(choice);
        EXPECT_EQ(Highlighted<DressUpCategorySets>(), set);
        // Pieces that came with a set must highlight their own buttons too. Highlighted also
        // checks that a panel's remove button is active exactly when no item in that panel is.
        EXPECT_EQ(Highlighted(), Worn());
    }
}

TEST_F(DressingTest, ChosenClothesAreWornAndHighlighted) {
    Enter(UnicornTypes::TallEmo);
    EXPECT_THAT(Highlighted<DressUpCategoryHairstyles>(), IsEmpty());
    for (const char* choice : {"Sets/Edgy", "Eyes/Eye_03", "Hairstyles/Fire"}) Choose(choice);
    const Names outfit = Worn();
    EXPECT_EQ(outfit.size(), 7u);

    StartAgain();
    Enter(UnicornTypes::TallEmo);
    EXPECT_EQ(Worn(), outfit);
    EXPECT_EQ(Highlighted(), outfit);
    EXPECT_THAT(Highlighted<DressUpCategorySets>(), ElementsAre("Edgy"));
    EXPECT_THAT(Highlighted<DressUpCategoryHairstyles>(), ElementsAre("Fire"));

    Choose("Hairstyles/");
    EXPECT_EQ(Pet().unicornSkin->GetHairstyle(), Hairstyle::Default);
    // The hairstyle is read from the skin separately and is not among the items Worn lists, so
    // taking it off must leave the outfit unchanged.
    EXPECT_EQ(Worn(), outfit);

    Tap("Hanger");
    EXPECT_THAT(Worn(), IsEmpty());
    EXPECT_THAT(Highlighted(), IsEmpty());
    // The button that undresses the pet is on screen only while there is something to take off,
    // and one pair of shoes brings it back.
    EXPECT_FALSE(Wardrobe().removeAllClothesButton->IsOnScreen());
    Choose("Shoes/Shoes_01");
    EXPECT_TRUE(Wardrobe().removeAllClothesButton->IsOnScreen());
}

TEST_F(DressingTest, OnlyOneHatCanBeWorn) {
    Enter();
    // The tab for hats must be shown exactly when the current catalogue contains the Christmas
    // horns, so this check holds with and without them.
    EXPECT_EQ(Wardrobe().categoriesController->Object()->Child("Tabs/Grid/HatsTab")->IsShown(),
              DressUpDatabase::Find(UnicornDressUpItem::Horns_Christmas) != nullptr);

    StartAgain();
    // Puts the Christmas items into the default list, so that the hats are on offer whatever the
    // catalogue held before.
    ChangeCatalogue(
        [](DressUpDatabase& all) { std::ranges::copy(all.christmasDressUps, back_inserter(all.defaultDressUps)); });
    Enter();
    for (const std::string hat : {"Hat_Christmas_01", "TopHat_Christmas_02", "Horns_Christmas"}) {
        Choose("Hats/" + hat);
        // The previous hat is never taken off by hand, so a single name here proves that the new
        // hat replaced it.
        EXPECT_THAT(Worn(), ElementsAre(hat));
    }
    Choose("Hats/");
    EXPECT_THAT(Worn(), IsEmpty());
}

TEST_F(DressingTest, WardrobeOffersSpecialClothesToTheFairy) {
    Enter(UnicornTypes::None);
    // There is no pet in this scene, so Pet and Worn, which dereference it, must not be called in
    // this test.
    ASSERT_EQ(Wardrobe().CurrentUnicorn(), nullptr);
    EXPECT_EQ(Wardrobe().categoriesController->GetCategories().size(), 3u);
    EXPECT_EQ(DressUpController::AllClothesButtons().size(), 15u);
    Tap("Dress_Tiger");
    for (const char* choice : {"FairyShoes/Shoes_Dark", "FairyNecklaces/Necklace_Star", "FairyShoes/"}) Choose(choice);

    StartAgain();
    Enter(UnicornTypes::None);
    // The shoes were put on and taken off again before the restart, so only the dress and the
    // necklace may come back.
    EXPECT_THAT(Highlighted<DressUpCategoryFairyGirl>(), ElementsAre("Dress_Tiger", "Necklace_Star"));
    Tap("Hanger");
    EXPECT_THAT(FairyGirlClothesSave::LoadSkinItems().items, IsEmpty());
}

TEST_F(DressingTest, ListScrollsToItsBeginningOnlyWhenFirstOpened) {
    Enter();
    DressUpCategoryBase& shoes = Panel("Shoes");
    const SceneObject& last = *shoes.GetClothesButtons().back()->Object();
    Tap("ShoesTab");
    // On its first opening the list starts far from its beginning and rolls back to it.
    EXPECT_GT(shoes.panelScroll->Offset(), 500);
    // Half a second later the list is still rolling, so the place found next belongs to an item
    // that is only passing by.
    Advance(0.5);
    const Vector2 passing = Aim::At(*shoes.GetClothesButtons()[6]->Object()).value();
    Touches::Press(1, passing);
    Advance(0);
    EXPECT_EQ(shoes.panelScroll->Offset(), 0) << "the list must jump to its beginning when a finger touches it";
    Touches::Lift(1, passing);
    Advance(0);
    EXPECT_THAT(Worn(), IsEmpty()) << "the item that was passing under the finger was taken";
    EXPECT_TRUE(PlayerDataManager::IsDressUpCategoryRolledOut(DressUpCategoryType::Shoe));
    EXPECT_FALSE(Panel("Shirts").Object()->IsShown());
    Tap("ShirtsTab");
    Tap("ShoesTab");
    // On the second opening there is no rolling: the offset is 0 right after the tap, without any
    // waiting.
    EXPECT_EQ(shoes.panelScroll->Offset(), 0);
    // While the list is at its beginning, its last item is scaled down to nothing. It must be back
    // to a size that can be tapped once the list has scrolled to it.
    EXPECT_EQ(last.LocalScale().x, 0);

    // The place is found once, before the press, so that the finger is lifted exactly where it
    // went down. Holding for 3.5 seconds is enough to go from one end of the list to the other.
    const auto hold = [](const HoldButton* arrow) {
        const Vector2 place = Aim::At(*arrow->Object()).value();
        Touches::Press(1, place);
        Advance(3.5);
        Touches::Lift(1, place);
        Advance(0);
    };
    hold(shoes.panelScroll->next);
    // The edges of the last item and of the list nearly coincide, which means that the list has
    // reached its end.
    EXPECT_NEAR(last.Get<Rectangle>()->Bounds().y, shoes.panelScroll->Get<Rectangle>()->Bounds().y, 10);
    Tap(last);
    EXPECT_THAT(Worn(), ElementsAre(last.Name()));
    hold(shoes.panelScroll->previous);
    EXPECT_EQ(shoes.panelScroll->Offset(), 0);
}

TEST_F(DressingTest, TouchEndsTheRollingOfTheTabsAndOpensNone) {
    Enter();
    DressUpCategoriesController& column = *Wardrobe().categoriesController;
    // Starts the rolling by hand, so that the tap below meets the tabs in mid-movement.
    column.PrepareRollOut();
    column.RollOut();
    Advance(0.4);
    const auto* opened = column.GetActiveCategory();
    // The first tap only stops the rolling and moves the column to its beginning. The same tap on
    // the resting column then opens the tab.
    Tap("HairstylesTab");
    EXPECT_EQ(column.panelScroll->Offset(), 0);
    EXPECT_EQ(column.GetActiveCategory(), opened) << "the tab that was passing under the finger was opened";
    Tap("HairstylesTab");
    EXPECT_EQ(column.GetActiveCategory(), &Panel("Hairstyles"));
}

TEST_F(DressingTest, EveryTabStaysVisibleWhenTheWindowChangesItsShape) {
    Enter();
    // With a height of 720 these widths give the shapes 4:3, 21:9 and 16:9.
    for (const int width : {960, 1680, 1280}) {
        Screen::SetSize(width, 720);
        Advance(0.05);
        for (const ChangeCategoryButton* tab : Scene::FindAll<ChangeCategoryButton>()) {
            if (!tab->Object()->IsShown()) continue;
            const Rect area = tab->Get<Rectangle>()->Bounds();
            // Tabs must lie completely inside the right half of the window. At a width of 960, for
            // example, a tab must begin beyond 480 and end before 960.
            EXPECT_TRUE(area.x > width / 2 && area.x + area.width < width && area.y > 0 && area.y + area.height < 720)
                << width;
            EXPECT_GE(area.Size().x, 90);
        }
    }
}

TEST_F(DressingTest, TappingACharacterOrAScrollArrowPlaysASound) {
    Audio::Listen();
    Template::Find("Services/SoundController")->Copy();
    Enter();
    // Waits two seconds for earlier sounds to end, and counts the tap as heard only if there was
    // complete silence before it. Without that condition the end of an older sound could pass for
    // the answer to this tap.
    const auto isHeard = [](const SceneObject& object) {
        Advance(2);
        const float before = std::ranges::max(Audio::Heard());
        Tap(object);
        // Lets background work finish before the 20 frames are measured, so that the result
        // doesn't depend on its speed.
        Background::WaitForAll();
        float loudest = 0;
        for (int frame = 0; frame < 20; frame++) {
            Advance(0);
            loudest = std::max(loudest, std::ranges::max(Audio::Heard()));
        }
        return before == 0 && loudest > 0.01f;
    };
    EXPECT_TRUE(isHeard(*Pet().Object()));
    EXPECT_TRUE(isHeard(*Panel("Shirts").panelScroll->next->Object()));

    Enter(UnicornTypes::None);
    for (int touch = 0; touch < 8; touch++) EXPECT_TRUE(isHeard(*Wardrobe().fairyGirl->Object())) << touch;
}

TEST_F(DressingTest, QuickTapsNeverFreezeAPet) {
    // The fixed seed repeats the same taps in each run, so a failure can be reproduced.
    Random chance(7);
    for (const UnicornTypes type : {UnicornTypes::SmallBlue, UnicornTypes::TallEmo, UnicornTypes::PegasieAngel}) {
        Enter(type);
        Figure& figure = *Pet().Get<Figure>();
        const std::vector<ClothesItemButton*> buttons = DressUpController::AllClothesButtons();
        for (int round = 0; round < 12; round++) {
            for (int taps = chance.Int(1, 6); taps > 0; taps--) {
                // The index below relies on Int leaving out its upper end. By the same rule a
                // round has 1 to 5 taps, and about one in three of them hits the pet instead of a
                // button.
                if (chance.Int(0, 3) == 0)
                    Tap(*Pet().Object());
                else
                    buttons[chance.Int(0, int(buttons.size()))]->OnPointerClick({});
                Advance(chance.Float(0, 0.6f));
            }
            Advance(2.7);
            // After the pause the reactions must be over and a looping animation must be back on
            // track 0. A pet whose last animation doesn't loop would stand frozen on its final
            // frame.
            ASSERT_TRUE(figure.Tracks().Current(0)->Loops()) << figure.Tracks().Current(0)->Name();
        }
        int blinks = 0;
        figure.OnEnded.Add([&](TrackEntry& entry) { blinks += entry.Name() == "blink"; });
        Advance(7.5);
        EXPECT_GE(blinks, 2);
        // The handler refers to the local counter, which ends with this turn of the loop, so it
        // must be removed before the next scene is loaded. That is also why the blinks are checked
        // with EXPECT, which doesn't leave the test early.
        figure.OnEnded.Clear();
    }
}

TEST_F(DressingTest, EveryReactionAnimationLastsLongerThanHalfASecond) {
    Enter();
    // The limit is taken from the animator: its animationOverInterval plus 0.1 seconds. A longer
    // interval therefore demands longer animations.
    const UnicornDressUpAnimator& animator = *Pet().unicornAnimator;
    for (const ZumbleAnimation reaction : Reactions())
        EXPECT_GT(Pet().Get<Figure>()->Data().LengthOf(animator.animations->GetAnimation(reaction).name),
                  animator.animationOverInterval + 0.1f)
            << NameOf(reaction);
}

TEST_F(DressingTest, NarrowScreenShowsThePetsWholeFaceDuringEveryReaction) {
    constexpr float HALF_A_HEAD = 1.3f;
    for (const UnicornTypes type : {UnicornTypes::SmallBlue, UnicornTypes::TallEmo, UnicornTypes::PegasieAngel}) {
        Enter(type);
        // The window is narrowed after Enter, because Enter sets it to 1280 by 720.
        Screen::SetSize(960, 720);
        Advance(0.1);
        const float leftEdge = Camera::Main()->ToWorld({0, 0, 0}).x;
        Figure& figure = *Pet().Get<Figure>();
        const int face = figure.Data().Bone("face");
        for (const ZumbleAnimation reaction : Reactions()) {
            // The reaction is played directly on the body's track, without a tap, so that each one
            // is tested whichever the game would have picked.
            Pet().unicornAnimator->animations->PlayAnimation(reaction, false, int(AnimationTrack::Body));
            // Keeps the leftmost place of the face during the first two seconds, in 20 steps of
            // 0.1. If the face reaches -2 and the edge is at -4, the distance of 2 is enough for
            // half a head of 1.3.
            float left = 0;
            for (int step = 0; step < 20; step++) {
                Advance(0.1);
                left = std::min(left, figure.SpotOf(face).position.x);
            }
            EXPECT_GT(left - leftEdge, HALF_A_HEAD) << NameOf(type) << " " << NameOf(reaction);
        }
    }
}
