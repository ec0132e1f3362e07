// Tests the board on which the player claims a bonus on each day of a week.
#include "engine/system/Culture.h"
#include "engine/ui/PointerEvents.h"
#include "game/economy/daily/DailyBonus.h"
#include "game/economy/daily/DailyBonusController.h"
#include "game/world/Giftbox.h"
#include "game/world/World.h"
#include "tests/game/economy/daily/DailyRoom.h"

// Plays the daily bonus from the start screen through the board to the room, and compares what the
// board shows with what is saved. EnterIntro(), OpenBoard() and GetsIntoRoom() follow the player's
// path in this order. Board() and PiecesInEgg() read the current DailyBonusController, so a board
// must exist when they are called, while CoinsInBoxes() reads the saved gifts and works without
// one. The saved index counts days from 0, but the buttons are named from Day1, hence the many
// "day + 1".
class DailyBonusTest : public DailyRoom {
protected:
    static void EnterIntro() {
        Scene::Load(Scenes::Intro);
        Advance(1.2);
    }
    static void OpenBoard(std::string_view button = "Intro/Play") {
        Tap(button);
        // A failed ASSERT leaves just this helper, not the test that called it, so further
        // failures may follow the first one.
        ASSERT_TRUE(Within(4, [] { return IsSeen("DailyBonus/Exit"); }));
        Advance(0.3);
    }
    // Waits at most this long and stops as soon as the room is open. If the answer is false, the
    // whole time has passed, which the later waits of a test build on.
    static bool GetsIntoRoom(double seconds) {
        return Within(seconds, [] { return Scene::ActiveName() == "Room"; });
    }
    static std::vector<int> CoinsInBoxes() {
        std::vector<int> amounts;
        for (const GiftData& gift : GiftList::Load().list)
            if (gift.type == GiftboxType::Coins) amounts.push_back(gift.coinAmount);
        return amounts;
    }
    // One character for each day: "+" claimed, "!" can be claimed now, "T" marked as tomorrow, "." later.
    static std::string Board() {
        std::string days;
        // The order of the questions matters: a claimed day is shown as "+" whatever its other
        // marks are. Its overlay must be fully opaque, so a day whose overlay is still fading in
        // doesn't count yet.
        for (const auto& day : DailyBonusController::Instance()->buttons)
            days += day->overlay->alpha == 1       ? '+'
                    : day->isInteractive           ? '!'
                    : day->tomorrowSign->IsShown() ? 'T'
                                                   : '.';
        return days;
    }
    static int PiecesInEgg() {
        Figure& egg = *DailyBonusController::Instance()->eggAnim->animations->Skeleton();
        int count = 0;
        // A slot without a picture gives nullptr, so the comparison adds 1 for each piece that is
        // visible at this moment.
        for (int i = 1; i <= 7; i++) count += egg.Pose().Shown(egg.Data().Slot("piece" + std::to_string(i))) != nullptr;
        return count;
    }
};

TEST_F(DailyBonusTest, BonusIsAvailableOncePerCalendarDay) {
    const struct {
        int day, hour, minute;
        bool isDue;
    } cases[] = {
        {5, 23, 59, false},  // the day of the last claim, at 23:59
        {5, 0, 0, false},    // the same day, after the clock was set back to 0:00
        {6, 0, 1, true},     // the next day, a minute after midnight
        {20, 12, 0, true},   // the player has missed some days
        {4, 12, 0, false},   // the clock was set back
        {5, 12, 0, true},    // the next day
    };
    // In June, local time here is 12 hours ahead of UTC. 23:59 on day 5 and 0:01 on day 6 fall on
    // the same UTC date, so the third case passes only if local days are compared.
    DateTime::SetTimeZone("Pacific/Auckland");
    Culture::SetCurrent("de-DE");  // German dates are written as day.month.year
    SetDay(5, 23, 59);
    DailyBonus::Claim(20);
    // Month first and with slashes, although German is set: the saved date must not depend on the
    // player's language.
    EXPECT_EQ(SavedData::GetString("dailyBonusDate"), "06/05/2024 23:59:00");
    // The cases build on each other without a new claim. Day 5 isn't due in the second case but is
    // in the last, because the clock showed day 4 in between. Asking must not move the index,
    // which stays at 1.
    for (const auto& each : cases) {
        SetDay(each.day, each.hour, each.minute);
        EXPECT_EQ(DailyBonus::CanGiveDailyBonus(), each.isDue) << "on day " << each.day << " at hour " << each.hour;
        EXPECT_EQ(DailyBonus::UpcomingDayIndex(), 1);
    }
    // A date that can't be read must not lock the player out, so the bonus counts as due.
    SavedData::SetString("dailyBonusDate", "soon");
    EXPECT_TRUE(DailyBonus::CanGiveDailyBonus());
}

TEST_F(DailyBonusTest, BonusIsKeptIfItsFileCannotBeSaved) {
    SavedData::DeleteKey("dailyBonusDate");
    GiftList().Save();
    ComeBackOn(1);
    // Lets earlier writing finish, so that the faults set below hit the claim and not the
    // preparations.
    Background::WaitForAll();
    Files::SetFaults([](std::string_view, const Path&) { throw FileError("the power is gone"); });
    DailyBonus::Claim(20);
    ComeBackOn(1);
    // The box and the record of the claim must survive together. With just one of them, the player
    // would lose the 20 coins or could claim them again.
    EXPECT_THAT(CoinsInBoxes(), testing::ElementsAre(20));
    EXPECT_FALSE(DailyBonus::CanGiveDailyBonus());
    EXPECT_EQ(DailyBonus::UpcomingDayIndex(), 1);
}

TEST_F(DailyBonusTest, WeekOfBonusesGivesSevenBoxesAndOnePet) {
    // Seven days with a bonus and one after them, on which the play button leads to the room
    // without showing the board.
    for (int day = 0; day < 8; day++) {
        SCOPED_TRACE(testing::Message() << "day " << day);
        ComeBackOn(day + 1);
        SavedData::DeleteKey("appExitTime");  // else a gift box for the long absence would appear, too
        EnterIntro();
        if (day < 7) {
            OpenBoard();
            // On day 2, for example, this is "++!....": two claimed, one due, four later.
            EXPECT_EQ(Board(), std::string(day, '+') + '!' + std::string(6 - day, '.'));
            EXPECT_EQ(PiecesInEgg(), day);
            // Takes turns between the claim button and the day's own button, so both ways of
            // claiming are used.
            Tap(day % 2 ? "DailyBonus/Claim" : "DailyBonus/Container/Day" + std::to_string(day + 1));
            Advance(1.5);
            EXPECT_EQ(PiecesInEgg(), day + 1);
            EXPECT_EQ(GetsIntoRoom(3), day < 6);  // on the last day, a longer animation precedes the room
        } else {
            Tap("Intro/Play");
        }
        ASSERT_TRUE(GetsIntoRoom(4));
        Advance(0.1);
        EXPECT_EQ(AnimalController::AnimalExists(UnicornTypes::PegasieBee), day >= 6);
    }
    // The amount is 20 + 5 * day, so the seventh box holds 50 coins. The list must also be in the
    // order of the claims.
    EXPECT_THAT(CoinsInBoxes(), testing::ElementsAre(20, 25, 30, 35, 40, 45, 50));
    for (const GiftData& gift : GiftList::Load().list) EXPECT_GE(gift.giftIndex, 0);
    EXPECT_EQ(Scene::FindAll<Giftbox>().size(), 7u);
    EXPECT_EQ(SavedData::GetInt("dailyBonusClaimed"), 1);
    EXPECT_EQ(AnimalController::TotalBabyCount(), 2);  // the bonus pet's egg and the first egg, which every player has
}

TEST_F(DailyBonusTest, FirstBoxIsNotCoveredByButtons) {
    // One window is 4:3 and the other 16:9, since the place of the box relative to the buttons
    // depends on the shape of the window.
    for (const Vector2 size : {Vector2(1024, 768), Vector2(1280, 720)}) {
        SCOPED_TRACE(testing::Message() << "window width " << size.x);
        BecomeSomebodyElse();
        Screen::SetSize(int(size.x), int(size.y));
        DailyBonus::Claim(20);
        Enter();
        World::Instance()->ShowGamesButton();
        Advance(0.1);
        const Camera& camera = *Camera::Main();
        const Vector3 middle = Scene::Find<Giftbox>()->Object()->Child("Body")->Position();
        // A point 0.75 units left of the middle must still be inside the window, so the left part
        // of the box isn't cut off.
        EXPECT_GT(camera.ToScreen(middle - Vector3(0.75f, 0, 0)).x, 0);
        EXPECT_TRUE(Pointers::ObjectsAt(Vector2(camera.ToScreen(middle))).empty());
        EXPECT_TRUE(World::ObjectIsInCameraView(*AnimalController::BabyAnimals().front()->Object()));
    }
}

TEST_F(DailyBonusTest, CameraShowsTheEggOnTheSeventhDay) {
    Own(UnicornTypes::SmallBlue);
    // The index counts from 0, so 6 is the seventh day, on which the egg comes along with the
    // coins.
    SavedData::SetInt("dailyBonusIndex", 6);
    DailyBonus::Claim(50);
    Enter();
    const BaseBabyBehaviour* egg = AnimalController::BabyAnimals().front();
    ASSERT_EQ(egg->Data().type, UnicornTypes::PegasieBee);
    EXPECT_NEAR(Camera::Main()->Object()->Position().x, egg->Position().x, 0.01f);
}

TEST_F(DailyBonusTest, BonusIsPaidOnceIfTheGameIsKilledDuringTheClaim) {
    const struct {
        int day;
        // Time between the claim and the kill: at once, after 1.5 s and, on the last day with its
        // longer animation, also after 4 s.
        double seconds;
    } cases[] = {{2, 0}, {2, 1.5}, {6, 0}, {6, 1.5}, {6, 4}};
    for (const auto& [day, seconds] : cases) {
        SCOPED_TRACE("bonus " + std::to_string(day) + ", killed after " + std::to_string(seconds) + " s");
        BecomeSomebodyElse();
        SetDay(1);
        SavedData::SetInt("dailyBonusIndex", day);
        EnterIntro();
        OpenBoard();
        Tap("DailyBonus/Claim");
        Tap("DailyBonus/Container/Day" + std::to_string(day + 1));  // a second tap on the same bonus
        Advance(seconds);
        Kill();
        SetDay(1);
        // The index moves on as soon as the bonus is claimed: 2 becomes 3. After the last day it
        // is -1, which marks the week as finished.
        EXPECT_EQ(SavedData::GetInt("dailyBonusIndex"), day == 6 ? -1 : day + 1);
        EnterIntro();
        Tap("Intro/Play");
        ASSERT_TRUE(GetsIntoRoom(2));
        Advance(0.1);
        // Exactly one box, in spite of the second tap and the kill: 30 coins for index 2 and 50
        // for index 6.
        EXPECT_THAT(CoinsInBoxes(), testing::ElementsAre(20 + 5 * day));
        EXPECT_EQ(PlayerDataManager::AnimalExists(UnicornTypes::PegasieBee), day == 6);
    }
}

TEST_F(DailyBonusTest, PlayerCanClaimTheDailyBonusWhileTheBoardIsOpening) {
    // Taps the day shortly after it can be claimed, without waiting for the opening animation as
    // OpenBoard() does. The claim must count at once.
    const auto claimAtOnce = [](int day) {
        ASSERT_TRUE(Within(2, [day] { return Board()[day] == '!'; }));
        Advance(0.1);
        Tap("DailyBonus/Container/Day" + std::to_string(day + 1));
        ASSERT_EQ(DailyBonus::ClaimedDays(), day + 1);
    };
    SetDay(1);
    SavedData::SetInt("dailyBonusIndex", 5);
    EnterIntro();
    Tap("Intro/Calendar");
    claimAtOnce(5);
    Advance(3);
    Tap("DailyBonus/Exit");
    Advance(0.4);
    SetDay(2);
    OpenBoard();
    EXPECT_EQ(DailyBonusController::Instance()->claimButton->Object()->LocalScale().x, 1);

    Tap("DailyBonus/Exit");
    Advance(0.4);
    // The board was closed without a claim, so the bonus of day 2 is still due and the play button
    // opens the board once more.
    Tap("Intro/Play");
    claimAtOnce(6);
    // After the last claim the exit button must stay hidden, so the player can't leave the board
    // during the final animation.
    EXPECT_FALSE(Within(2, [] { return IsSeen("DailyBonus/Exit"); }));
    EXPECT_TRUE(GetsIntoRoom(8));
}

TEST_F(DailyBonusTest, CalendarMarksAllDailyBonusesClaimedIfTheSavedDayIsInvalid) {
    // Valid days are 0 to 6. The values lie just above, far above and below this range, and the
    // last one, -9, is still saved when the board opens.
    for (const int saved : {7, 1000, -9}) {
        SavedData::SetInt("dailyBonusIndex", saved);
        EXPECT_FALSE(DailyBonus::CanGiveDailyBonus()) << saved;
        EXPECT_TRUE(DailyBonus::IsDailyBonusRewardAvailable()) << saved;
    }
    EnterIntro();
    OpenBoard("Intro/Calendar");
    EXPECT_EQ(Board(), "+++++++");
    EXPECT_EQ(PiecesInEgg(), 7);
}

TEST_F(DailyBonusTest, ClosingTheBonusBoardReturnsToTheWelcomeScreen) {
    SetDay(1);
    EnterIntro();
    OpenBoard();
    Tap("DailyBonus/Exit");
    EXPECT_FALSE(GetsIntoRoom(2));
    EXPECT_TRUE(CoinsInBoxes().empty());

    // When the board opens again, the animation in which its egg falls and breaks isn't repeated.
    Tap("Intro/Calendar");
    Advance(0.3);
    EXPECT_EQ(PiecesInEgg(), 0);
    int told = 0;
    DailyBonusController::OnClaimComplete->Add([&] { told++; });
    Tap("DailyBonus/Container/Day1");  // during the board's opening animation
    // The board was opened from the calendar, so a claim keeps it open. Opened with the play
    // button, it would lead to the room.
    EXPECT_FALSE(GetsIntoRoom(4));
    EXPECT_EQ(told, 1);
    // The day after the claimed one is marked as tomorrow and can't be claimed yet. This must
    // still be so when the board is closed and opened again on the same day.
    EXPECT_EQ(Board(), "+T.....");
    EXPECT_FALSE(IsSeen("DailyBonus/Claim"));

    Tap("DailyBonus/Exit");
    Advance(0.4);
    OpenBoard("Intro/Calendar");
    EXPECT_EQ(Board(), "+T.....");
    EXPECT_FALSE(IsSeen("DailyBonus/Claim"));

    // When the board is opened again on the next day, it offers the next bonus.
    Tap("DailyBonus/Exit");
    Advance(0.4);
    SetDay(2);
    OpenBoard();
    EXPECT_EQ(Board(), "+!.....");
    EXPECT_TRUE(IsSeen("DailyBonus/Claim"));
}
