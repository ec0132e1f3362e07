/*
 * Checks how ribbons for perfectly won levels travel from the list of levels to the bar and turn
 * into gifts, and how the list shows and starts levels. The tests write CURRENT_LEVEL and MISTAKES
 * first and then open the popup, which pays the ribbons still owed one by one.
 * BarController::PRIZES counts in steps of five: four ribbons and the receipt of the gift. It
 * grows during the animation, so an interruption in the middle must lose nothing.
 */
#include "game/core/popups/PopupsManager.h"
#include "game/prototypes/dance/levels/DancingLevelDisplay.h"
#include "game/prototypes/dance/pads/DanceGameManager.h"
#include "tests/game/FairyAtHome.h"
#include "tests/game/prototypes/PrototypeRun.h"

namespace PadDance {

class PadLevelsTest : public PrototypeRun {
protected:
    // Opens the popup with the dance levels, without the room.
    static void OpenLevels() {
        // Must come before the scene is built, because the request is meant for the next room that
        // appears.
        DancingLevelsPopup::OpenInNextRoom();
        Scene::Build(R"({"objects": [{"template": "Room/Popups"}]})");
        Advance(0.1);
    }
    static void WinPerfectly(int levels) {
        CURRENT_LEVEL.Set(levels);
        // A level without a saved number of mistakes gives no ribbon, so the 0 has to be written.
        for (int level = 0; level < levels; level++) MISTAKES[level].Set(0);
    }
    static BarController& Bar() { return *Scene::Find<BarController>(true); }
    static DancingLevelDisplayItem& Level(int number) { return *Scene::FindAll<DancingLevelDisplayItem>()[number]; }
    static int Slots() {
        return int(std::ranges::count_if(Bar().ribbons, [](auto& slot) { return slot->IsShown(); }));
    }
    static int Gifts() {
        // Counts what the player owns, so a mere preview of a gift doesn't count.
        return int(
            std::ranges::count_if(Bar().gifts, [](auto& gift) { return MoveNames::IsOwned(NameOf(gift.giftString)); }));
    }
    // The ribbon on its way from a level to the bar; null if there is none.
    static SceneObject* FlyingRibbon() {
        // The ribbons in the list have the same name, but they are inside the item of a level. The
        // flying one isn't.
        for (const Image* image : DancingLevelDisplay::Instance()->Object()->GetAllInChildren<Image>())
            if (image->Object()->Name() == "Perfect" && !image->Object()->GetInParents<DancingLevelDisplayItem>())
                return image->Object();
        return nullptr;
    }
    static int Previews() { return int(Scene::FindAll<RewardPopup>().size()); }
};

TEST_F(PadLevelsTest, PlayerReceivesAGiftForEveryFourRibbons) {
    // The number of filled slots is the remainder of progress / 5. From 3, three ribbons lead to
    // 4, then 5 with the gift, then 6 and 7: two slots and one gift. From 0, nine ribbons pass the
    // gifts at 5 and 10 and end at 11.
    const struct {
        // The player has the saved progress `before` and wins `ribbons` ribbons. This must lead to the saved progress
        // `after`, `slots` filled slots in the bar, and `gifts` new gifts.
        int before, ribbons, after, slots, gifts;
    } cases[] = {
        {0, 1, 1, 1, 0},
        {0, 4, 5, 0, 1},
        {3, 3, 7, 2, 1},
        {0, 9, 11, 1, 2},
        // The bar is full, but the player hasn't received the gift yet.
        {4, 0, 5, 0, 1},
        {9, 1, 11, 1, 1},
        // With the progress 28, the player already has all gifts.
        {28, 2, 31, 1, 0},
        // A negative progress counts as 0.
        {-7, 1, 1, 1, 0},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::to_string(each.before) + " ribbons before, " + std::to_string(each.ribbons) + " won");
        // Also takes away the gifts of the previous case, so Gifts() counts only the new ones.
        SavedData::Clear();
        BarController::PRIZES.Set(each.before);
        WinPerfectly(each.ribbons);
        // The second look must find nothing left to pay: the progress stays and no preview
        // appears.
        for (const bool isFirstLook : {true, false}) {
            OpenLevels();
            // Allows 1.3 seconds for each ribbon and 4 for the rest, such as 15.7 seconds for nine
            // ribbons.
            Advance(isFirstLook ? 4 + 1.3 * each.ribbons : 2);
            EXPECT_EQ(BarController::PRIZES(), each.after);
            EXPECT_EQ(Slots(), each.slots);
            EXPECT_EQ(Gifts(), each.gifts);
            EXPECT_EQ(Previews(), isFirstLook ? each.gifts : 0);
        }
    }
}

TEST_F(PadLevelsTest, RibbonsFlyFromTheirOwnLevelsOneAfterAnother) {
    const int perfectLevels[] = {3, 4, 10, 13};
    // Level 13 must count as won too, and levels are numbered from 0.
    CURRENT_LEVEL.Set(14);
    for (const int level : perfectLevels) MISTAKES[level].Set(0);
    OpenLevels();
    auto& list = *DancingLevelDisplay::Instance()->Object()->Child("List")->Get<Rectangle>();
    for (const int level : perfectLevels) {
        SCOPED_TRACE(level);
        ASSERT_TRUE(Within(2, FlyingRibbon));
        const Ref<SceneObject> ribbon = FlyingRibbon();
        EXPECT_LT(glm::distance(ribbon->Position(), Level(level).perfect->Position()), 1);
        // The ribbon must start inside the visible part of the list, even for a level far down.
        EXPECT_TRUE(list.Covers(Vector2(ribbon->Position())));
        // Waits for the end of this flight, so that the next round of the loop can't find the same
        // ribbon again.
        ASSERT_TRUE(Within(2, [&] { return !ribbon; }));
    }
}

TEST_F(PadLevelsTest, ClosingThePopupWhileRibbonsFlyLosesNoRibbon) {
    WinPerfectly(4);
    OpenLevels();
    Advance(0.7);
    // One ribbon has been saved, and three are still to come.
    ASSERT_EQ(BarController::PRIZES(), 1);
    Tap("Popups/DancingLevels/Close");
    EXPECT_FALSE(PopupsManager::HasActivePopup());
    // Closing pays the other three at once: 1 + 3 = 4 fills the bar, and the gift makes it 5.
    EXPECT_EQ(BarController::PRIZES(), 5);
    EXPECT_EQ(Gifts(), 1);

    PopupsManager::TryShowPopup<DancingLevelsPopup>(Popups::DancingMinigameLevelSelect);
    // At 5, the reopened bar has no filled slot. It must still accept a ribbon after the
    // interrupted animation.
    Level(0).TryGiveAward();
    Advance(2);
    EXPECT_EQ(Slots(), 1);
}

TEST_F(PadLevelsTest, NoRibbonIsLostIfTheGameIsKilledDuringTheAnimation) {
    WinPerfectly(4);
    OpenLevels();
    Advance(0.7);
    Kill();
    // Only the first ribbon was saved before the end. The next visit must pay the other three and
    // the gift.
    ASSERT_EQ(BarController::PRIZES(), 1);
    OpenLevels();
    Advance(8);
    EXPECT_EQ(BarController::PRIZES(), 5);
    EXPECT_EQ(Gifts(), 1);
}

TEST_F(PadLevelsTest, MiddleMouseButtonPreviewsGiftsOnlyForDevelopers) {
    OpenLevels();
    for (const bool isDeveloper : {false, true}) {
        App::Start("", isDeveloper);
        // Seven presses are more than the five previews, so the last ones must open nothing.
        for (int i = 0; i < 7; i++) {
            App::PressMiddleButton();
            Advance(1.2);
        }
        EXPECT_EQ(Previews(), isDeveloper ? 5 : 0);
    }
    EXPECT_EQ(Gifts(), 0);
}

TEST_F(PadLevelsTest, EachLevelShowsItsStars) {
    CURRENT_LEVEL.Set(9);
    MISTAKES[0].Set(1);
    MISTAKES[8].Set(0);
    OpenLevels();
    Advance(2);
    const auto stars = [](int level) {
        return std::ranges::count(Level(level).stars, DancingLevelDisplay::Instance()->star, &Image::Picture);
    };
    // One mistake leaves two stars and none leaves three. Level 9 hasn't been won yet.
    EXPECT_EQ(stars(0), 2);
    EXPECT_EQ(stars(8), 3);
    EXPECT_EQ(stars(9), 0);
    EXPECT_FALSE(Level(0).perfect->IsShown());
    EXPECT_NEAR(DancingLevelDisplay::Instance()->content->AnchoredPosition().y, 540, 0.5);
    // Levels 0 to 8 are won, so level 9 is the next to play and level 10 must not start.
    Tap("Level10");
    EXPECT_FALSE(PersistantDataLoad::Instance());
    Tap("Level9");
    ASSERT_TRUE(PersistantDataLoad::Instance());
    // Without a grown pet in the room, the level's own dancer is used.
    EXPECT_EQ(PersistantDataLoad::Instance()->data->playerSkin, Level(9).data.playerSkin);
}

TEST_F(PadLevelsTest, OpponentIsNeverTheSamePetAsTheDancer) {
    LeaveFairyAtHome();
    // An egg can't dance, which leaves the two adults as candidates.
    SavedData::SetInt("SmallBlue", int(AnimalLifeTypes::Egg));
    for (const char* pet : {"SmallPinky", "SmallMint"}) SavedData::SetInt(pet, int(AnimalLifeTypes::Adult));
    Open("DancingLevels");
    Advance(1);
    // Repeated because one correct choice could be luck: a random pick between two pets would be
    // right eight times in a row in 1 of 256 runs.
    for (int i = 0; i < 8; i++) {
        Level(0).Load();
        EXPECT_EQ(PersistantDataLoad::Instance()->data->playerSkin, UnicornTypes::SmallMint);
    }
    ASSERT_TRUE(Reaches("Dancing"));
    EXPECT_TRUE(DanceGameManager::Instance());
}

}  // namespace PadDance
