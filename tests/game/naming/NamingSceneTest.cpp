/*
 * Plays the naming scene with touches and checks what the player sees, pays and keeps. A test
 * usually enters with one pet, bursts the bubbles in a room and picks an item, then compares the
 * live scene, the saved record and the coins. Many waits are set just before or just after the
 * moment when an animation ends or touches count again. Whoever changes a duration in the game
 * must therefore expect to adjust the numbers here.
 */
#include "engine/scene/Template.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/economy/CoinsBar.h"
#include "game/naming/NameTag.h"
#include "game/naming/rooms/NamingRoomBff.h"
#include "game/naming/rooms/NamingRoomColor.h"
#include "game/naming/rooms/NamingRoomHobby.h"
#include "game/naming/rooms/NamingRoomName.h"
#include "sdk/debug/console/DebugConsole.h"
#include "tests/game/naming/NamingRun.h"

class NamingSceneTest : public NamingRun {
protected:
    static bool IsDim() { return Game().roomLights->overlay->GetColor().a > 0.1f; }
    static bool ShowsPrice() { return Game().bubbleMachine->button->coinTag->LocalScale().x > 0.5f; }
    static std::string LastPanel() { return Scene::Find<NamingRoomName>()->namePanels.back()->Text(); }
    // Wraps the letters in the equal-width tag that a filled wall panel carries, so that whole
    // texts can be compared.
    static std::string Panel(const std::string& letters) { return "<mspace=mspace=5em>" + letters + "</mspace>"; }
    // Drags by a distance in world units, where a positive one leads to the previous room and a
    // negative one to the next. The scene must switch to SwitchingRoom while the finger is still
    // down. A short wait returns while the rooms are still moving.
    static void Swipe(float units, double wait = 1, Vector3 start = {0, -1, 0}) {
        const Vector2 from = PixelOf(start), to = PixelOf(start + Vector3(units, 0, 0));
        Touches::Press(0, from);
        Advance(0.05);
        Touches::Move(0, to);
        Advance(0.05);
        EXPECT_EQ(Game().State(), State::SwitchingRoom);
        Touches::Lift(0, to);
        Advance(wait);
    }
    // The list of rooms starts with the current one. That room rests in the middle, the second one
    // width to the right and the last one width to the left, which closes the row to a ring.
    // Scenery is shown in the current room alone.
    static void ExpectRestsIn(NamingArea area) {
        EXPECT_EQ(Game().CurrentArea(), area);
        EXPECT_NE(Game().State(), State::SwitchingRoom);
        const auto& rooms = Game().roomCarousel->rooms;
        EXPECT_NEAR(rooms.front()->X(), 0, 0.001);
        EXPECT_NEAR(rooms[1]->X(), NamingRoom::WIDTH, 0.001);
        EXPECT_NEAR(rooms.back()->X(), -NamingRoom::WIDTH, 0.001);
        for (const NamingRoom* room : rooms) EXPECT_EQ(room->scenery->IsShown(), room == rooms.front());
    }
};

TEST_F(NamingSceneTest, EachChoiceIsSavedImmediately) {
    std::vector<std::string> picked;
    for (const NamingArea area : AREAS) {
        EnterWith(PegasieAngel);
        GoTo(area);
        EXPECT_EQ(Game().State(), State::Ready);
        EXPECT_FALSE(ShowsPrice());
        ASSERT_NO_FATAL_FAILURE(Blow());
        picked.push_back(PickFirst());
        // The outfit is the fifth and last choice, so it completes the record and the pet
        // celebrates, while the four choices before it just make the pet happy.
        EXPECT_EQ(Game().animalController->State(),
                  area == NamingArea::DressUp ? NamingAnimalState::CompletedNaming : NamingAnimalState::Happy);
        // Restarting after each pick proves that the choice had been written by then, without the
        // player leaving the scene first.
        ComeBackAfter(1);
    }
    const NamingData record = Saved(PegasieAngel);
    EXPECT_THAT(picked, testing::ElementsAre(record.name, NameOf(record.color), NameOf(record.hobby),
                                             NameOf(record.bff), NameOf(record.dressUp)));

    // Every room has been used by now, so a further blow costs 5 coins. The scene opens in
    // Selection instead of Ready, and changing the name of a completed pet must not start the
    // celebration again.
    CoinsBar::AddCoins(5);
    EnterWith(PegasieAngel);
    EXPECT_EQ(Game().State(), State::Selection);
    EXPECT_TRUE(ShowsPrice());
    ASSERT_NO_FATAL_FAILURE(Blow());
    PickFirst();
    EXPECT_EQ(Game().animalController->State(), NamingAnimalState::Happy);
    EXPECT_NE(Saved(PegasieAngel).name, record.name) << "the chosen name is not saved yet and would be lost in a crash";
}

TEST_F(NamingSceneTest, TouchesAreBlockedUntilTheLastBubbleHasBurst) {
    EnterWith(SmallBlue);
    Tap("Machine/Button");
    Advance(1.55);
    const Vector2 first = PixelOf(Scene::Find<NamingBubble>()->TargetPos());
    TapAt(first);
    ASSERT_TRUE(Reaches(State::UnpackingBubbles));
    ASSERT_EQ(Choices().size(), 1u);
    // One bubble has burst and the others are closed. A tap on the visible item, on the board or
    // on the machine must have no effect yet.
    TapAt(first);
    Tap("Hud/Board/Hobby");
    Tap("Machine/Button");
    EXPECT_EQ(Game().Record().name, "");
    EXPECT_EQ(Game().CurrentArea(), NamingArea::Name);
    // Nobody taps the remaining bubbles, so they must burst by themselves. The two checks enclose
    // the moment: not within 3.4 s, but within the 0.6 s after that.
    EXPECT_FALSE(Reaches(State::Selection, 3.4));
    ASSERT_TRUE(Reaches(State::Selection, 0.6));
    Advance(0.6);

    std::vector<std::string> told;
    AnalyticsTracker::OnTracked->Add([&](const auto& event) { told.push_back(event.category); });
    PickFirst();
    // Three events are expected, as many as there were names on offer.
    EXPECT_EQ(std::ranges::count(told, "Naming Popularity"), 3);
    Advance(0.2);
    EXPECT_TRUE(Choices().empty());
    // The handler refers to a local variable, so it must be gone before the test returns.
    AnalyticsTracker::OnTracked->Clear();
}

TEST_F(NamingSceneTest, ItemIsChosenOnlyOnceItIsVisible) {
    EnterWith(SmallBlue);
    Tap("Machine/Button");
    ASSERT_TRUE(Reaches(State::UnpackingBubbles));
    Vector2 last{0};
    // Remembers where the last bubble was tapped, because its item is the newest one when the
    // extra taps follow.
    for (const NamingBubble* bubble : Scene::FindAll<NamingBubble>()) TapAt(last = PixelOf(bubble->TargetPos()));
    // These taps imitate a player who keeps tapping fast and hits the item while it is still
    // appearing.
    for (int tap = 0; tap < 4; tap++) TapAt(last);
    EXPECT_EQ(Game().State(), State::Selection);
    EXPECT_EQ(Game().Record().name, "") << "a name was chosen before the player could read it";
    Advance(0.3);
    TapAt(last);
    EXPECT_NE(Game().Record().name, "");
}

TEST_F(NamingSceneTest, ItemsFromBubblesStayUntilThePlayerChoosesOne) {
    // Adds the difference, so the player has exactly 4 coins, one less than a paid blow costs.
    CoinsBar::AddCoins(4 - CoinsBar::GetCoinsCount());
    EnterWith(SmallBlue);
    ASSERT_NO_FATAL_FAILURE(Blow());
    // The first blow in a room without a choice was free. This one costs 5 coins, so the machine
    // must refuse it and leave both the state and the coins alone.
    Tap("Machine/Button");
    EXPECT_EQ(Game().State(), State::Selection);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 4);

    GoTo(NamingArea::Color);
    EXPECT_FALSE(IsDim());
    // The colour room has its own free blow, even while the three names wait unpicked next door.
    ASSERT_NO_FATAL_FAILURE(Blow());
    PickFirst();
    GoTo(NamingArea::Name);
    EXPECT_EQ(Game().State(), State::Selection);
    // The darkness belongs to the room with open choices: it is gone in the colour room, back on
    // return and ends with the pick.
    EXPECT_TRUE(IsDim());
    ASSERT_EQ(Choices().size(), 3u);
    const std::string name = PickFirst();
    EXPECT_EQ(Game().Record().name, name);
    EXPECT_FALSE(IsDim());
}

TEST_F(NamingSceneTest, PlayerWhoLeavesBeforePaidBubblesArriveGetsTheCoinsBack) {
    // The payment of 5 turns 7 coins into 2. Up to 2 s after it the bubbles have not arrived and
    // the player gets back to 7, whether the game is left or killed. From 3.5 s on the coins stay
    // spent.
    const struct {
        double seconds;  // from the payment until the player leaves
        bool isKilled;
        int coins;
    } cases[] = {{0.1, false, 7}, {2, false, 7}, {2, true, 7}, {3.5, false, 2}, {8, true, 2}};
    for (const auto& [seconds, isKilled, coins] : cases) {
        SCOPED_TRACE(testing::Message() << seconds << (isKilled ? " s, game killed" : " s, left with the arrow"));
        // Each case starts as another player, so that nothing saved by the case before can change
        // the result.
        BecomeSomebodyElse();
        CoinsBar::AddCoins(7 - CoinsBar::GetCoinsCount());
        EnterWith(SmallBlue);
        // This blow is free and merely uses up the free one, so that the next press has to be
        // paid.
        ASSERT_NO_FATAL_FAILURE(Blow());
        Tap("Machine/Button");
        EXPECT_EQ(CoinsBar::GetCoinsCount(), 2);
        Advance(seconds);
        if (isKilled) {
            // A killed game cannot pay anything back before it ends, so the coins are counted
            // after the next start.
            Kill();
            Enter();
        } else {
            Tap("Hud/Back");
            Advance(1);
        }
        EXPECT_EQ(CoinsBar::GetCoinsCount(), coins);
    }
}

TEST_F(NamingSceneTest, ArrowButtonsAndSwipesScrollToAnotherRoom) {
    EnterWith(SmallBlue);
    // The five rooms form a ring. Seven steps right from Name, index 0, end at 7 % 5 = 2, which is
    // Hobby. Eight steps left from there give 2 - 8 = -6, which is index 4, DressUp.
    for (int i = 0; i < 7; i++) Tap("Hud/Right");
    Advance(0.8);
    ExpectRestsIn(NamingArea::Hobby);
    for (int i = 0; i < 8; i++) Tap("Hud/Left");
    Advance(0.8);
    ExpectRestsIn(NamingArea::DressUp);
    Tap("Hud/Board/Hobby");  // moves the view three rooms to the right
    Advance(0.8);
    ExpectRestsIn(NamingArea::Hobby);
    EXPECT_TRUE(Game().board->hobbyBtn->IsSelected());
    EXPECT_FALSE(Game().board->dressUpBtn->IsSelected());

    // The distance that changes the room lies between these two swipes: after 2.8 units the room
    // slides back, after 3.2 the previous room takes over.
    Swipe(2.8f);
    ExpectRestsIn(NamingArea::Hobby);
    Swipe(3.2f);
    ExpectRestsIn(NamingArea::Color);
    Swipe(-5);
    ExpectRestsIn(NamingArea::Hobby);

    // The second swipe begins while the first is still moving the rooms. Both must count, from
    // Hobby past BFF to DressUp.
    Swipe(-5, 0.1);
    Swipe(-5);
    ExpectRestsIn(NamingArea::DressUp);

    // The first pass goes from DressUp round to Name and the second on to Color, with the tap
    // falling once early and once later in the movement.
    for (const auto& [seconds, next] : {std::pair(0.1, NamingArea::Name), {0.45, NamingArea::Color}}) {
        Tap("Hud/Right");
        Advance(seconds);
        TapAt(PixelOf({0, -1, 0}));
        Advance(0.8);
        // The tap has interrupted the scrolling to the next room, but the room must still arrive.
        ExpectRestsIn(next);
    }
}

TEST_F(NamingSceneTest, SwipeOnASmallObjectScrollsAndATapLetsItHop) {
    EnterWith(SmallBlue);
    GoTo(NamingArea::BFF);
    const SceneObject& toadstool = *Aim::Find("Toadstool");
    const Vector3 place = toadstool.Position() + Vector3(0, 0.5f, 0);
    TapAt(PixelOf(place));
    Advance(0.2);
    // The place lies 0.5 above the toadstool's position, so this demands a hop of more than 0.2.
    EXPECT_GT(toadstool.Position().y, place.y - 0.3f);
    Advance(1);
    ASSERT_EQ(Game().CurrentArea(), NamingArea::BFF);
    Swipe(5, 0.25, place);
    // After a swipe the toadstool must still be at its resting height, because the touch belongs
    // to the scrolling.
    EXPECT_NEAR(toadstool.Position().y, place.y - 0.5f, 0.001);
    Advance(1);
    ExpectRestsIn(NamingArea::Hobby);
}

TEST_F(NamingSceneTest, RoomWallShowsThePetsNameOverAndOver) {
    // A panel holds 25 letters. The name is repeated without spaces and cut at the end: SunDrop
    // has 7 letters, so three copies make 21 and SunD fills the rest. Zoë shows that letters are
    // counted and not bytes, and a name of blanks leaves the panel empty.
    const std::pair<const char*, std::string> cases[] = {
        {"Sun Drop", Panel("SunDropSunDropSunDropSunD")}, {"Zoë", Panel("ZoëZoëZoëZoëZoëZoëZoëZoëZ")}, {" \t ", ""}};
    for (const auto& [name, text] : cases) {
        PlayerDataManager::SetNamingData(SmallBlue, {.name = name});
        EnterWith(SmallBlue);
        EXPECT_EQ(LastPanel(), text);
    }
    Game().SetName("Bo");
    Advance(0.95);
    ASSERT_THAT(LastPanel(), testing::StartsWith("<mspace=mspace=5em>Bo"));
    ASSERT_LT(LastPanel().size(), Panel(std::string(25, ' ')).size())
        << "the panel is already full, so the next name does not interrupt anything";
    // The second name arrives while the first is still being written, and no letter of Bo may
    // remain in the finished panel.
    Game().SetName("Pip");
    Advance(2);
    EXPECT_EQ(LastPanel(), Panel("PipPipPipPipPipPipPipPipP"));
}

TEST_F(NamingSceneTest, NamingRoomShowsANewChoiceEvenIfThePlayerLeavesDuringItsAnimation) {
    EnterWith(SmallBlue);
    // Each choice is made in its own room, which is then left at once, so its animation runs out
    // of sight or is cut off. The rooms must still end up showing the choice.
    GoTo(NamingArea::Color);
    Game().SetColor(FavoriteColor::Green);
    GoTo(NamingArea::Hobby);
    Game().SetHobby(Hobby::Drums);
    GoTo(NamingArea::BFF);
    Game().SetBFF(TallEmo);
    GoTo(NamingArea::Name);
    Advance(1);

    for (const ColorDisplay* ball : Scene::Find<NamingRoomColor>()->colorDisplays)
        EXPECT_GT(ball->sr->GetColor().g, ball->sr->GetColor().r + 0.2f);
    const FavoriteColorData& green = *NamingDatabase::GetColorData(FavoriteColor::Green);
    EXPECT_NEAR(Scene::Find<LavaLamp>(true)->bgDarkColor.r, green.bgDarkColor.r, 0.001);
    EXPECT_EQ(Scene::Find<NamingRoomHobby>()->hobbySr1->Picture(), NamingDatabase::GetHobbyIconSprite(Hobby::Drums));
    GoTo(NamingArea::BFF);
    const JumperAnimalController& guest = *Scene::Find<NamingRoomBff>()->guest;
    EXPECT_EQ(guest.Category(), UnicornCategory::Tall);
    EXPECT_TRUE(guest.CurrentAnimations()->IsVisible());
}

TEST_F(NamingSceneTest, InvalidSavedChoicesAreLoggedAndReplaced) {
    SavedData::SetString("NamingSmallBlue", R"({"name":"Pip","color":99,"hobby":-4,"bff":77,"dressUp":4000})");
    EnterWith(SmallBlue);
    // Color, hobby, friend and outfit are each unknown and logged once, which makes four. The
    // valid name beside them must survive.
    EXPECT_EQ(Count("not found in database"), 4);
    EXPECT_EQ(Game().board->nameBtn->text->Text(), "Pip");
    EXPECT_EQ(Game().board->colorBtn->selection->GetColor().a, 0);
    EXPECT_EQ(Game().board->bffBtn->selection->GetColor().a, 0);
    GoTo(NamingArea::BFF);
    // An unknown friend counts as no friend, so the room is Ready like one that has not been used.
    EXPECT_EQ(Game().State(), State::Ready);
}

TEST_F(NamingSceneTest, MultiTouchWorksAgainAfterTheNamingScene) {
    EnterWith(PegasieAngel);
    EXPECT_FALSE(Touches::MultiTouch());
    Scene::Load(Scenes::Intro);
    Advance(0.1);
    // The setting is shared by the whole game, so the naming scene has to restore it when it goes.
    EXPECT_TRUE(Touches::MultiTouch());
}

TEST_F(NamingSceneTest, LongNameFitsOntoTheBoardAndTheRibbon) {
    for (const std::string& name : {std::string("Pip"), std::string(12, 'W'), std::string(5000, 'm') + "\nand more"}) {
        PlayerDataManager::SetNamingData(SmallBlue, {.name = name});
        EnterWith(SmallBlue);
        const NamingBoardName& slot = *Game().board->nameBtn;
        EXPECT_LT(slot.text->Bounds().width, slot.Get<Rectangle>()->Bounds().width);
        // A short name keeps its full size and a long one shrinks, but not to 0.3 or below. At
        // that scale 5000 letters cannot fit into the slot, so the shown text must be shortened
        // too, while the saved name keeps every letter.
        EXPECT_GT(slot.text->Object()->LocalScale().x, name == "Pip" ? 0.99f : 0.3f);
        Tap("Hud/Back");
        EXPECT_EQ(Saved(SmallBlue).name, name);

        auto& ribbon = *Template::Find("Naming/Tag")->Copy()->Get<NameTag>();
        ribbon.InitNameTag(SmallBlue);
        EXPECT_LT(ribbon.nameLabel->Bounds().width, 0.75f * ribbon.Get<Sprite>()->Bounds().width);
    }
}

TEST_F(NamingSceneTest, TestersCanClearTheNameOrChangeThePet) {
    using Harbleck::Utils::Debug::Console::DebugConsole;
    // The console has to outlive the scene change in EnterWith, because it is used after that.
    Template::Find("Debug/Console")->Copy()->Survive();
    // Opens and closes the console, then taps 110 pixels from the right edge. The height selects
    // the button: 155 clears the name and 55 changes the pet.
    const auto press = [](float height) {
        DebugConsole::Instance()->Show();
        Advance(0.05);
        DebugConsole::Instance()->Close();
        Advance(0.05);
        TapAt({Screen::Size().x - 110, height});
        Advance(0.2);
    };
    PlayerDataManager::SetNamingData(SmallBlue, {.name = "Pip"});
    EnterWith(SmallBlue);
    press(155);
    EXPECT_EQ(Game().Record().name, "");
    EXPECT_EQ(Game().CurrentUnicorn(), SmallBlue);

    Game().SetName("Bo");
    // One press may leave the same pet in place, so up to five are allowed.
    for (int tries = 0; tries < 5 && Game().CurrentUnicorn() == SmallBlue; tries++) press(55);
    EXPECT_NE(Game().CurrentUnicorn(), SmallBlue);
    EXPECT_EQ(Saved(SmallBlue).name, "Bo");
}

TEST_F(NamingSceneTest, HidingTheDarkOverlayBrightensTheNamingRoom) {
    EnterWith(SmallBlue);
    Game().roomLights->ShowOverlayInstantly();
    EXPECT_TRUE(IsDim());
    Game().roomLights->HideOverlay();
    Advance(0.4);
    EXPECT_FALSE(IsDim());
}
