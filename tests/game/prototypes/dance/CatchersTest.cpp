/*
 * Plays three variants of a game in which a pet catches flying items: a winged pet in DancingV3,
 * one on a cloud in DancingV4 and a hopping one in DancingV5. They share one controller and one
 * saved level, which Play sets before it opens the scene. Practise then stops the game's own
 * launches, and Launch or Feed sends single items. Caught stars and tapped bubbles fill the
 * progress bar until the level is won, while a caught storm loses it.
 */
#include "engine/draw/Camera.h"
#include "engine/scene/Template.h"
#include "game/prototypes/dance/catchers/DancingCatcher.h"
#include "game/prototypes/dance/catchers/DancingV3Controller.h"
#include "tests/game/prototypes/PrototypeRun.h"

namespace Catchers {

class CatchersTest : public PrototypeRun {
protected:
    static void Play(const char* scene, int level) {
        DancingV3Controller::SAVE_KEY.Set(level);
        Open(scene);
    }
    // Starts a game in which nothing appears unless the test launches it.
    static void Practise(const char* scene, int level = 1) {
        Play(scene, level);
        // The scene has run for only 0.6 seconds here, and even level 9 launches its first item
        // after about 1 second.
        Game().spawnerController->StopSequences();
    }
    static DancingV3Controller& Game() { return *Scene::Find<DancingV3Controller>(); }
    static Vector3 PetPlace() { return Scene::Find<DancingCatcher>()->Object()->Position(); }
    static std::vector<DancingV3Spawnable*> Items() { return Scene::FindAll<DancingV3Spawnable>(); }
    static Ref<DancingV3Spawnable> Launch(const std::string& item, Vector3 from, Flight flight = {.velocity = 4}) {
        DancingV3Spawner& spawner = *Game().spawnerController->spawners.front();
        spawner.spawnables = {{0, Template::Find<DancingV3Spawnable>("Catchers/Storm")},
                              {1, Template::Find<DancingV3Spawnable>("Catchers/" + item)}};
        spawner.Object()->SetPosition(from);
        spawner.SpawnProjectileOneShot(flight);
        // Relies on the newest item being the last in the list.
        return Items().back();
    }
    static void Feed(const std::string& item) {
        Launch(item, PetPlace() + Vector3(2, 0, 0));
        // Gives the item time to reach the pet and disappear before the next one starts.
        Advance(2.2);
    }
};

TEST_F(CatchersTest, WonLevelOpensTheNextOne) {
    Practise("DancingV3", 2);
    // A star is worth 0.1 at this level, so nine leave the bar just short of full and the tenth
    // wins.
    for (int i = 0; i < 9; i++) Feed("Star");
    EXPECT_NEAR(Game().progressBar->Value(), 0.9, 0.001);
    EXPECT_TRUE(Items().empty());
    // The level is saved only with the win, not on the way to it.
    EXPECT_EQ(DancingV3Controller::SAVE_KEY(), 2);
    Feed("Star");
    Feed("Storm");  // must have no effect after the win
    EXPECT_FALSE(Game().losePopup->Object()->IsShown());
    Tap("Hud/Win/Play");
    Game().winPopup->buttonBack->OnClick();  // must have no effect while the next level is loading
    Advance(1);
    ASSERT_EQ(Scene::ActiveName(), "DancingV3");
    EXPECT_EQ(Game().levelText->Text(), "Level 3");
}

TEST_F(CatchersTest, PetThatCatchesAStormLosesTheLevel) {
    // A saved level below 1 must lead to level 1.
    Practise("DancingV4", -3);
    Feed("Storm");
    Advance(1);
    Tap("Hud/Lose/Play");
    Advance(1);
    EXPECT_FALSE(Game().losePopup->Object()->IsShown());
    EXPECT_EQ(Game().GetLevel(), 1);
}

TEST_F(CatchersTest, OnlyBubblesCanBeTapped) {
    Practise("DancingV4");
    Launch("Star", {3, 2, 0}, {});
    // After the tap, the bubble flies through the pet to the crowd. The pet must not catch it for a second point.
    Launch("Bubble", PetPlace() + Vector3(-2, 0.3f, 0), {});
    Advance(1.1);
    // This tap must leave the star alone. It is the one item that remains at the end.
    Tap("Star");
    Tap("Bubble");
    Advance(2);
    // One point is 0.2 here, so a second catch would make it 0.4.
    EXPECT_NEAR(Game().progressBar->Value(), 0.2, 0.001);
    ASSERT_EQ(Items().size(), 1u);
    EXPECT_EQ(Items()[0]->Object()->Name(), "Star");
}

TEST_F(CatchersTest, FlyingItemFollowsAWavyPath) {
    Practise("DancingV5");
    const auto item = Launch("FallingStar", {3, 3, 0}, {4, SpawnableTravel::Sin, 2});
    ASSERT_TRUE(Within(2, [&] { return item->State() == SpawnableState::Flying; }));
    Advance(1);
    // The expected x is 2 * sin(1.5), about 1.99, while the item has come down from 3 to about 1.
    EXPECT_NEAR(item->Object()->Position().x, 2 * std::sin(1.5), 0.05);
    EXPECT_NEAR(item->Object()->Position().y, 1, 0.1);
    Advance(6);
    // A Ref becomes false when its object is destroyed, so this checks that the item is removed
    // after its flight.
    EXPECT_FALSE(item);
}

TEST_F(CatchersTest, HigherLevelsLaunchTheFirstItemEarlier) {
    // There are as many spawners as the number of the level. A single one stands in the middle;
    // several are spread from -3 to 3.
    const struct {
        int level;
        double firstLaunch;
        float leftmost;
    } cases[] = {{1, 3.5, 0}, {2, 3, -3}, {9, 1, -3}};
    for (const auto& [level, firstLaunch, leftmost] : cases) {
        Play("DancingV5", level);
        const auto& spawners = Game().spawnerController->spawners;
        ASSERT_EQ(std::ssize(spawners), level);
        EXPECT_FLOAT_EQ(spawners.front()->Object()->Position().x, leftmost);
        EXPECT_FLOAT_EQ(spawners.back()->Object()->Position().x, -leftmost);
        // Open has already used 0.6 seconds, so the two checks come 0.1 seconds before and after
        // the expected launch: at 3.4 and 3.6 seconds for level 1.
        Advance(firstLaunch - 0.7);
        EXPECT_TRUE(Items().empty()) << level;
        Advance(0.2);
        EXPECT_FALSE(Items().empty()) << level;
    }
}

TEST_F(CatchersTest, WingedPetRisesWhileAFingerIsDown) {
    Practise("DancingV3");
    auto& pet = *Scene::Find<DancingV3Catcher>();
    Touches::Press(0, {600, 300});
    Advance(3);
    EXPECT_FLOAT_EQ(PetPlace().y, pet.ceiling->Position().y - 0.01f);
    Touches::Lift(0, {600, 300});
    Advance(1);
    // The pet is still in the air, and a new press must lift it again without a landing in
    // between.
    Touches::Press(0, {600, 300});
    Advance(0.1);
    EXPECT_EQ(pet.State(), CatcherV3State::Ascending);
    Touches::Lift(0, {600, 300});
    Advance(0.3);

    // For a pet of this type, a tap in the air means a fast fall instead of a rise. The type is
    // changed in flight, so the next tap already follows the new rule.
    pet.type = CatcherType::Jumping;
    Tap(Vector2(600, 300));
    EXPECT_EQ(pet.State(), CatcherV3State::FallingFast);
    Advance(1);
    EXPECT_EQ(pet.State(), CatcherV3State::OnGround);
    EXPECT_GE(PetPlace().y, pet.ground->Position().y);
}

TEST_F(CatchersTest, WingedPetTouchedJustBeforeLandingStaysAboveTheGround) {
    Practise("DancingV3");
    const float ground = Scene::Find<DancingV3Catcher>()->ground->Position().y;
    Touches::Press(0, {600, 300});
    Advance(1.5);
    Touches::Lift(0, {600, 300});
    ASSERT_TRUE(Within(3, [&] { return PetPlace().y < ground + 0.1f; }));
    Touches::Press(0, {600, 300});
    // Within looks at the pet in every frame of this second, so a single frame below the ground
    // would fail the test.
    EXPECT_FALSE(Within(1, [&] { return PetPlace().y < ground; }));
    EXPECT_GT(PetPlace().y, ground + 0.5f);
}

TEST_F(CatchersTest, PetOnTheCloudFollowsTheFinger) {
    Practise("DancingV4");
    const float ground = PetPlace().y;
    // Drags a finger between two heights of the world in small steps, one per frame, so that the
    // pet sees a movement and not a jump.
    const auto slide = [](float from, float to) {
        const auto pixel = [](float y) { return Vector2(Camera::Main()->ToScreen({0, y, 0})); };
        Touches::Press(0, pixel(from));
        for (int step = 0; step <= 30; step++) {
            Advance(0);
            Touches::Move(0, pixel(from + (to - from) * float(step) / 30));
        }
        Touches::Lift(0, pixel(to));
        Advance(0.5);
    };
    slide(1, 3);
    // The pet moves as far as the finger, not to the finger: a drag from 1 to 3 lifts it by 2.
    EXPECT_NEAR(PetPlace().y, ground + 2, 0.3);
    slide(3, -4);
    // Seven units down from there would end 5 units below the start, so the ground must stop the
    // pet.
    EXPECT_FLOAT_EQ(PetPlace().y, ground);
}

TEST_F(CatchersTest, PetHopsTowardsThePlayersFinger) {
    Practise("DancingV5");
    const Vector3 start = PetPlace();
    const Vector2 finger(Camera::Main()->ToScreen({2.2f, -3, 0}));
    Touches::Press(0, finger);
    Advance(5);
    Touches::Lift(0, finger);
    Advance(0.6);
    // The pet lands near the finger, not exactly under it: anything from 1.4 to 3.1 passes.
    EXPECT_NEAR(PetPlace().x, 2.25, 0.85);
    EXPECT_FLOAT_EQ(PetPlace().y, start.y);
}

TEST_F(CatchersTest, SearchingTheCrowdFindsThePetNearestToAPoint) {
    Practise("DancingV3");
    const DancingV4Crowd& crowd = *Game().spawnerController->crowd;
    const auto place = [&](int member) { return crowd.members[member].memberSpine->Object()->Position(); };
    // Of two pets that are equally near, the later one is found.
    EXPECT_EQ(crowd.GetClosestMember((place(0) + place(1)) / 2.f), &crowd.members[1]);
    // A search that simply returned the last candidate would pass the check above but fail here.
    EXPECT_EQ(crowd.GetClosestMember(PetPlace()), &crowd.members[0]);
}

}  // namespace Catchers
