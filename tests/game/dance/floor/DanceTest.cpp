// Tests of the dance floor's menus and hints, of the reward after the dance, and of leaving early.
#include "tests/game/dance/floor/DanceFloorRun.h"

namespace Disco {

// The helpers read state that a player would see: the buttons in a menu, the button being shaken
// as a hint, and the words of praise. A test must let time pass between two readings of the hint,
// which NextHint does by itself.
class DanceTest : public DanceFloorRun {
protected:
    static std::vector<std::string> Offered(const ScrollViewButton* menu) {
        std::vector<std::string> names;
        for (const SceneObject* button : menu->ScrollViewContainer()->Children()) names.push_back(button->Name());
        return names;
    }
    // A button counts as shaken once its scale exceeds 1.02, which leaves a small margin above the
    // normal size of 1. An empty name means that no button is shaking.
    static std::string Shaken() {
        for (const MoveSelectButton* button : Scene::FindAll<MoveSelectButton>())
            if (button->Object()->LocalScale().x > 1.02f) return button->Object()->Name();
        return "";
    }
    // The first wait lets a shake that is still running die down, so that the same hint is not
    // read twice. The results of both waits are ignored on purpose: if no new shake starts within
    // six seconds, the empty name tells the caller so.
    static std::string NextHint() {
        Within(2, [] { return Shaken().empty(); });
        Within(6, [] { return !Shaken().empty(); });
        return Shaken();
    }
    bool IsPraising() const {
        return std::ranges::any_of(game->textEffects->texts, [](const Label* word) { return word->GetColor().a > 0; });
    }
};

TEST_F(DanceTest, DanceMenusOfferOnlyUnlockedMovesAndFormations) {
    MoveNames::SetOwned("Stay4");
    MoveNames::SetOwned("FormationStar");
    Arrive(2);
    EXPECT_THAT(Offered(game->movesScroller), testing::ElementsAre("Walk0", "Jump0", "Stay0", "Stay4"));
    EXPECT_THAT(Offered(game->formationsScroller), testing::ElementsAre("FormationLine", "FormationStar"));
    Advance(1);
    Tap(game->movesScroller->button->Object());
    Advance(1.2);
    EXPECT_FALSE(game->movesScroller->TryShakeRandomButton({}))
        << "a menu that has not opened yet must not shake a button";
}

TEST_F(DanceTest, HintsAlternateBetweenTheOpenMenus) {
    Begin(2);
    EXPECT_THAT(NextHint(), testing::AnyOf("Walk0", "Jump0", "Stay0"));
    EXPECT_EQ(NextHint(), "FormationLine");
    // These two taps close the menus, so there is nothing left to hint at and NextHint runs into
    // its time limit.
    Tap(game->movesScroller->button->Object());
    Tap(game->formationsScroller->button->Object());
    EXPECT_EQ(NextHint(), "");

    Tap(game->movesScroller->button->Object());
    Advance(1.05);
    // The three different moves bring no praise yet. The fourth choice, Walk0 again, does, and it
    // also leaves Walk0 selected, so the next hint may name only one of the other two moves.
    for (const char* move : {"Walk0", "Jump0", "Stay0"}) Tap(move);
    EXPECT_FALSE(IsPraising());
    Tap("Walk0");
    EXPECT_TRUE(IsPraising());
    EXPECT_THAT(NextHint(), testing::AnyOf("Jump0", "Stay0")) << "the hint points to the move that is already selected";
    Tap("Jump0");
    EXPECT_FALSE(IsPraising());
}

TEST_F(DanceTest, HintsPointOnlyToVisibleItemsOfALongMenu) {
    OwnAllMoves();
    Begin(2);
    // The swipes start on a button, so a drag that was mistaken for a tap would select Stay0 and
    // change the dancer's clip from "nod".
    const Vector2 from(Scene::FindByName("Stay0")->Position());
    for (int swipe = 0; swipe < 6; swipe++) {
        Touches::Press(0, from);
        for (int step = 1; step <= 4; step++) {
            Advance(0);
            Touches::Move(0, from + Vector2(0, 100 * step));
        }
        Advance(0);
        Touches::Lift(0, from + Vector2(0, 400));
        Advance(0);
    }
    EXPECT_EQ(ClipOf(Dancers()[0]), "nod") << "scrolling the menu has selected a move";
    EXPECT_THAT(NextHint(), testing::AnyOf("Walk4", "Jump4", "Stay4"));
    Tap("Stay4");
    EXPECT_EQ(ClipOf(Dancers()[0]), "dance spot 5");
}

TEST_F(DanceTest, PlayerReceivesTheWonBoomboxAsSoonAsTheDanceEnds) {
    Begin(4, true);
    const BoomboxType promised = game->boombox->GetBoomboxType();
    // Time stops shortly before the reward is due, so that the test sees the list of boomboxes
    // first empty and then filled within half a second.
    Advance(DanceFloorController::DANCE_TIME - 1.4);
    Tap("FormationLine");
    EXPECT_TRUE(PlayerDataManager::Boomboxes().empty());
    ASSERT_TRUE(Within(0.5, [] { return !PlayerDataManager::Boomboxes().empty(); }));
    // Choosing a formation after the end must not pull the dancers away from their final places,
    // which are checked one second later. Four pets and the fairy fill all five slots.
    Pick("FormationLine");
    Advance(1);
    for (size_t slot = 0; slot < 5; slot++) EXPECT_TRUE(IsAt(game->dancers[slot], game->endData[slot].position));
    EXPECT_TRUE(Within(7, [] { return Scene::ActiveName() == "Room"; }));
    ComeBackAfter(10);
    EXPECT_THAT(PlayerDataManager::Boomboxes(), testing::ElementsAre(promised));
}

TEST_F(DanceTest, PlayerCanLeaveTheDanceAtAnyMoment) {
    constexpr double LAST_BEAT = 34.3;
    // The comparison below is strict: leaving at 34.3 seconds still gives no boombox, while
    // leaving at 35.5 gives exactly one, even though the show is cut short.
    for (const double seconds : {0.6, 2.0, 10.0, LAST_BEAT, 35.5, 37.4, 39.0}) {
        // Without this, a boombox won in an earlier round would be counted again.
        PlayerDataManager::Boomboxes.Set({});
        Arrive(1, true);
        Advance(seconds);
        Tap("Back");
        ASSERT_TRUE(Within(1, [] { return Scene::ActiveName() != "DanceFloor"; })) << seconds;
        EXPECT_EQ(Scene::ActiveName(), "Room");
        EXPECT_EQ(PlayerDataManager::Boomboxes().size(), seconds > LAST_BEAT ? 1u : 0u) << seconds;
    }
    // The last round was danced by a pet and the fairy. Loading the scene directly afterwards must
    // not bring her back.
    Scene::Load(Scenes::DanceFloor);
    Advance(0.05);
    EXPECT_FALSE(Scene::Find<FairyGirlAnimationsData>() || Scene::Find<JumperAnimalController>());
}

}  // namespace Disco
