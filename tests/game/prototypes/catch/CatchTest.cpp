/*
 * Plays the game in which treats fall from four dispensers to pets that pass below. DropOnAPet
 * watches the pets, taps a dispenser at the right moment and then waits for the treat to land.
 * Correct treats in a row fill the boost bar, and a full bar shows the ground. A mistake empties
 * the bar unless the ground is shown.
 */
#include "game/prototypes/catch/CatchTheFigureController.h"
#include "tests/game/prototypes/PrototypeRun.h"

namespace CatchTheFigure {

class CatchTest : public PrototypeRun {
protected:
    void SetUp() override {
        Open("CatchTheFigure");
        game = CatchTheFigureController::CatchTheFigureInstance();
    }
    // Relies on the scene listing the dispensers in the order of their types, which are numbered
    // from 1.
    static FigureSpawner* DispenserOf(FigureType type) { return Scene::FindAll<FigureSpawner>()[int(type) - 1]; }
    // Drops a treat onto the next pet: the treat that it wants or, if `isWished` is false, a wrong one.
    void DropOnAPet(bool isWished) {
        const auto drops = [&] {
            for (const Catcher* pet : Scene::FindAll<Catcher>()) {
                if (pet->TargetFigure() == FigureType::None) continue;
                // The wrong treat is the next type, and 4 is followed by 1: type 2 gives 3, and
                // type 4 gives 4 % 4 + 1 = 1.
                const FigureType type = isWished ? pet->TargetFigure() : FigureType(int(pet->TargetFigure()) % 4 + 1);
                const SceneObject* dispenser = DispenserOf(type)->Object();
                // The pet must be 0.2 to 0.4 units to the right of the dispenser, so that the
                // falling treat meets it.
                if (std::abs(pet->Object()->Position().x - dispenser->Position().x - 0.3f) > 0.1f) continue;
                Tap(Camera::Main()->ToScreen(dispenser->Child("Hook")->Position()));
                return dropped = true;
            }
            return false;
        };
        dropped = false;
        // Within calls its condition once more after a success. Without `dropped`, that call could
        // drop a second treat.
        ASSERT_TRUE(Within(30, [&] { return dropped || drops(); }));
        Advance(0.6);
    }
    float Fill() const { return game->boostFiller->Fill(); }
    static size_t TreatsAbout() { return Scene::FindAll<Figure>().size(); }

    Ref<CatchTheFigureController> game;
    bool dropped = false;
};

TEST_F(CatchTest, FiveCorrectTreatsInARowMakeMistakesHarmlessForAWhile) {
    DropOnAPet(true);
    EXPECT_FLOAT_EQ(Fill(), 0.2f);
    DropOnAPet(false);
    EXPECT_EQ(Fill(), 0);
    for (int i = 0; i < 5; i++) {
        EXPECT_FALSE(game->ground->IsShown());
        DropOnAPet(true);
    }
    ASSERT_TRUE(game->ground->IsShown());

    DropOnAPet(false);
    Advance(0.5);
    ASSERT_TRUE(game->ground->IsShown());
    // The mistake had no effect: the bar is still full, unlike after the mistake before the boost.
    EXPECT_EQ(Fill(), 1);
    EXPECT_TRUE(std::ranges::any_of(Scene::FindAll<Figure>(), &Figure::WasOnTheGround));

    ASSERT_TRUE(Within(10, [&] { return !game->ground->IsShown(); }));
    EXPECT_EQ(Fill(), 0);
    Advance(1.5);
    EXPECT_EQ(TreatsAbout(), 4u);
}

TEST_F(CatchTest, DispenserIgnoresTapsUntilTheNextTreatIsReady) {
    // Each tap takes two frames, so this is five seconds of tapping.
    for (int i = 0; i < 150; i++) Tap(Camera::Main()->ToScreen(DispenserOf(FigureType::Candy)->Object()->Position()));
    Advance(2);
    EXPECT_EQ(TreatsAbout(), 4u);
    // With `true`, the count includes treats that are out of play. Fewer than eight means that the
    // 150 taps released only a few.
    EXPECT_THAT(Scene::FindAll<Figure>(true).size(), testing::AllOf(testing::Gt(4u), testing::Lt(8u)));
}

TEST_F(CatchTest, DispenserWithoutTreatsLogsAnError) {
    game->figurePool->figures.clear();
    // The first touch may still release a treat that already hangs there, so the error is certain
    // only after the second.
    for (int i = 0; i < 2; i++) {
        DispenserOf(FigureType::Carrot)->OnTouch({});
        Advance(0.45);
    }
    EXPECT_GE(Count("Figure Carrot not found in figure pool."), 1);
}

}  // namespace CatchTheFigure
