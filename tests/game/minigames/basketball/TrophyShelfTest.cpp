// Tests the trophy shelf in the main room, where the player receives rewards for basketball trophies.
#include "game/economy/CoinsBar.h"
#include "game/minigames/basketball/trophies/BasketBallRewardsController.h"
#include "game/minigames/basketball/trophies/Trophies.h"
#include "game/world/World.h"
#include "tests/game/FurnishedRoom.h"

namespace Basketball {

// Puts trophies and already paid prizes into the save, enters the room and lets time run while the
// shelf pays what is due. EnterWith must store both numbers before Enter, because the shelf has to
// show them as soon as the room is there. The results are read back through Row, Paid and Coins,
// and from the objects in the scene.
class TrophyShelfTest : public FurnishedRoom {
protected:
    static constexpr double SHOW = 7.5;  // seconds in which the shelf presents and pays one prize

    static void EnterWith(int trophies, int paid) {
        // Two pets are needed, since the shelf stays hidden for a player with only one.
        Own(UnicornTypes::SmallBlue);
        Own(UnicornTypes::TallEmo);
        PlayerDataManager::TrophyLevel.Set(trophies);
        SavedData::SetInt("BasketRewardsClaimed", paid);
        Enter();
    }
    static BasketBallTrophyShelf& TheShelf() { return *Scene::Find<BasketBallTrophyShelf>(); }
    // One letter for each trophy: "T" won, "t" shown pale, "." hidden.
    static std::string Row() {
        std::string row;
        for (const auto& place : TheShelf().trophyPlacements)
            row += place->IsActive() ? 'T' : place->Object()->IsShown() ? 't' : '.';
        return row;
    }
    static int Paid() { return SavedData::GetInt("BasketRewardsClaimed"); }
    // Adds the coins saved under CoinsNotAdded, so a prize counts whichever of the two places
    // holds it.
    static int Coins() { return CoinsBar::GetCoinsCount() + SavedData::GetInt("CoinsNotAdded"); }
    static bool RoomCanBeScrolled() {
        Touches::Press(0, {300, 10});
        Advance(0.1);
        const bool isDragging = CameraMovement::Instance()->IsDragging();
        Touches::Lift(0, {300, 10});
        Advance(0.1);
        return isDragging;
    }
};

TEST_F(TrophyShelfTest, ShelfGivesOnePrizeForEveryTwoTrophies) {
    struct Case {
        int trophies, paidBefore;
        std::string row;
        int paid, coins, eggs;
    };
    // Prizes are due for trophies / 2, so 3 trophies give one and 8 give four. The first pays 20
    // coins, the second and third an egg each and the fourth 50 coins, which makes 70 coins and 2
    // eggs for 8 trophies. Numbers outside 0 to 8 count as the nearest limit.
    const Case cases[] = {
        {0, 0, "tt......", 0, 0, 0},  {1, 0, "Tt......", 0, 0, 0},  {3, 0, "TTTt....", 1, 20, 0},
        {3, 1, "TTTt....", 1, 0, 0},  {4, 1, "TTTTtt..", 2, 0, 1},  {8, 0, "TTTTTTTT", 4, 70, 2},
        {99, 4, "TTTTTTTT", 4, 0, 0}, {-3, 0, "tt......", 0, 0, 0},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(testing::Message() << "trophies won: " << each.trophies);
        BecomeSomebodyElse();
        EnterWith(each.trophies, each.paidBefore);
        const int coinsBefore = Coins();
        EXPECT_EQ(Row(), each.row);
        for (int due = each.paid - each.paidBefore; due > 0; due--) {
            EXPECT_FALSE(RoomCanBeScrolled());
            // RoomCanBeScrolled has used 0.2 seconds, so each round takes exactly SHOW and the
            // next round begins with the next prize.
            Advance(SHOW - 0.2);
        }
        Advance(1);
        EXPECT_EQ(Paid(), each.paid);
        EXPECT_EQ(Coins() - coinsBefore, each.coins);
        EXPECT_EQ(AnimalController::TotalBabyCount(), each.eggs);
        EXPECT_TRUE(RoomCanBeScrolled());
        EXPECT_FALSE(BaseRoomController::UiManager()->IsHidden() || RoomThings::HoldCamera());
    }
}

TEST_F(TrophyShelfTest, PlayerWhoAlreadyHasThePrizePetGetsCoins) {
    Own(UnicornTypes::PegasieSwirly);
    SavedData::SetInt("scrollToTrophy", 1);
    EnterWith(4, 1);
    const int coinsBefore = Coins();
    const auto& places = TheShelf().trophyPlacements;
    EXPECT_TRUE(World::ObjectIsInCameraView(*TheShelf().Object()));
    // The newly won fourth trophy starts at scale 0 and has grown to the size of the first once
    // the prize is paid.
    EXPECT_EQ(places[3]->Object()->LocalScale().x, 0);
    EXPECT_EQ(SavedData::GetInt("scrollToTrophy"), 0);
    const auto* thumbnail = Scene::FindByName("Present2")->Get<BasketballRewardThumbnail>();
    EXPECT_EQ(thumbnail->sr->Picture(), thumbnail->giftThumbnail);
    Advance(SHOW);
    EXPECT_EQ(places[3]->Object()->LocalScale(), places[0]->Object()->LocalScale());
    EXPECT_EQ(Row(), "TTTTtt..");
    // The second prize would be an egg of a pet that the player owns, so 50 coins are paid
    // instead.
    EXPECT_EQ(Coins() - coinsBefore, 50);
    EXPECT_FALSE(thumbnail->Object()->IsShown());
}

TEST_F(TrophyShelfTest, ShelfPromisesNoPetThatThePlayerHas) {
    // There are more pets than the room loads, so some of them are elsewhere.
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++)
        if (UnicornTypes(i) != UnicornTypes::None) Own(UnicornTypes(i));
    for (int visit = 0; visit < 3; visit++) {
        EnterWith(0, 0);
        // Both presents that can promise a pet show the plain gift picture when there is no new
        // pet left to promise.
        for (const char* present : {"Present2", "Present3"}) {
            const auto* thumbnail = Scene::FindByName(present)->Get<BasketballRewardThumbnail>();
            EXPECT_EQ(thumbnail->sr->Picture(), thumbnail->giftThumbnail) << present;
        }
    }
}

TEST_F(TrophyShelfTest, UnopenedPresentIsStillThereAtTheNextVisit) {
    EnterWith(2, 0);
    const int coinsBefore = Coins();
    // 5 seconds are less than SHOW, so the scene is left in the middle of the presentation.
    Advance(5);
    Scene::Load(Scenes::Intro);
    Advance(SHOW);
    EXPECT_EQ(Paid(), 0);
    Enter();
    // Loading the shelf again during the visit, and then coming back later, must not pay twice:
    // the total stays at 20 coins.
    RoomThings::LoadAgain(ThingKind::TrophyShelf);
    Advance(SHOW);
    ComeBackAfter(1);
    Enter();
    Advance(SHOW);
    EXPECT_EQ(Paid(), 1);
    EXPECT_EQ(Coins() - coinsBefore, 20);
}

TEST_F(TrophyShelfTest, TrophyShelfAppearsWhenTheBasketballMinigameIsUnlocked) {
    Own(UnicornTypes::SmallBlue);
    Enter();
    BaseAnimalBehaviour& pet = *AnimalController::Animals().front();
    const auto drop = [&] {
        World::Instance()->SetCameraX(26, true);
        TheShelf().TakeDropped(pet, *TheShelf().Object());
        Advance(1.5);
    };
    EXPECT_FALSE(TheShelf().shelfAnimations->Object()->IsShown());
    drop();
    ASSERT_EQ(Scene::ActiveName(), "Room");
    EXPECT_LT(BaseRoomController::RoomWidthRight(), 32);

    Own(UnicornTypes::TallEmo);
    // The room is already loaded, so this call has to make it show the shelf and widen its right
    // side without a new visit.
    BaseRoomController::PetHasGrownUp(pet);
    Advance(0.1);
    EXPECT_TRUE(TheShelf().shelfAnimations->Object()->IsShown());
    EXPECT_EQ(BaseRoomController::RoomWidthRight(), 32.5f);
    drop();
    EXPECT_EQ(Scene::ActiveName(), "Basketball");
}

TEST_F(TrophyShelfTest, TrophyRowEndsAtTheLastWonTrophy) {
    PlayerDataManager::TrophyLevel.Set(2);
    Scene::Build(R"({"objects": [{"name": "Row", "Basketball::Trophies": {"trophies": ["A", "B", "C"]}, "children": [
        {"name": "A", "at": [3, 0]}, {"name": "B", "at": [5, 0]}, {"name": "C", "at": [7, 0]}]}]})");
    Scene::Find<Trophies>()->InitTrophies();
    // Two trophies are won, so the row ends at B, which stands at 5. C at 7 is not counted.
    EXPECT_EQ(Scene::Find<Trophies>()->GetMinMax(), Vector2(0, 5));
}

}  // namespace Basketball
