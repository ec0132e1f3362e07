// The fairy girl without a pet: at home, held by the player, flying, and after the player has left the room and
// returned.
#include "game/pets/HudItems.h"
#include "game/world/toys/ToySwing.h"
#include "tests/game/world/fairy/FairyRoom.h"

namespace {

class FairyGirlTest : public FairyRoom {
protected:
    static void EnterForTheFirstTime() {
        SavedData::SetInt("fairy_girl_spawned", 0);
        Enter();
    }
    // The clip RainbowOut counts as hidden, so this turns false as soon as the rainbow starts to
    // go, not when it has gone.
    static bool RainbowShows() {
        const auto rainbow = Island().GetInChildren<Figure>()->Tracks().Current(1);
        return rainbow && rainbow->Name() != "RainbowOut";
    }
    static bool Sparkles() {
        return std::ranges::any_of(Island().Object()->GetAllInChildren<Particles>(), &Particles::IsPlaying);
    }
    // The left width is a positive number and is negated here. The height of the floor depends on
    // z, so the lowest allowed y does too, with a tolerance of 0.3.
    static bool IsInRoom() {
        const Vector3 place = Fairy().Position();
        return place.x >= -BaseRoomController::RoomWidthLeft() && place.x <= BaseRoomController::RoomWidthRight() &&
               place.y > RoomRestrictions::GetYFromZ(place.z) - 0.3f && place.y < 6;
    }
};

TEST_F(FairyGirlTest, FairyGreetsThePlayerOnlyOnce) {
    EnterForTheFirstTime();
    EXPECT_TRUE(Is(State::GreetingPlayer) && CameraMovement::IsFollowing());
    EXPECT_EQ(Playing(), "Idle_SittingWavingHand");
    Advance(1.2);
    EXPECT_TRUE(Is(State::IdleAtHome) && !CameraMovement::IsFollowing() && RainbowShows());
    // The whole text must match. 10 is the number saved for IdleAtHome, the state that was just
    // checked.
    EXPECT_THAT(SavedData::GetJSON("FairyGirlSave"),
                testing::MatchesRegex(R"(\{"position":\{"x":.*,"y":4.*,"z":2.*\},"state":10\})"));
    EXPECT_TRUE(Within(3, Sparkles));

    ComeBackAfter(3600);
    Enter();
    EXPECT_TRUE(Is(State::IdleAtHome) && !CameraMovement::IsFollowing() && RainbowShows());
    EXPECT_LT(glm::distance(Fairy().Position(), Island().fairySpawnPivot->Position()), 0.05f);
}

TEST_F(FairyGirlTest, FairyStaysInThePlayersHandDuringHerGreeting) {
    EnterForTheFirstTime();
    Grab(Fairy().Position() + MIDDLE);
    // Longer than the greeting, which is over after 1.2 seconds. Its end must not take her out of
    // the hand.
    Advance(3);
    EXPECT_TRUE(Is(State::Dragging));
    EXPECT_FALSE(CameraMovement::IsFollowing());
}

TEST_F(FairyGirlTest, RainbowIsVisibleOnlyWhileTheFairyIsAtHome) {
    Enter();
    CarryTo({-6, 4, 0});
    ASSERT_TRUE(Becomes(State::IdleInAir, 1));
    // While she is switched off, she cannot fly home by herself during these 12 seconds.
    Fairy().SetOn(false);
    Advance(12);
    EXPECT_EQ(Island().State(), FairyGirlHomeState::Empty);
    EXPECT_FALSE(RainbowShows() || Sparkles());

    Fairy().SetOn(true);
    CarryTo({0, 4.5f, 0});
    EXPECT_TRUE(Becomes(State::IdleAtHome, 0.6));
    EXPECT_TRUE(Within(0.3, RainbowShows));
    EXPECT_EQ(FairyGirlSave::Load().state, State::IdleAtHome);

    // Drop the fairy girl near her home, and feed her before she arrives there.
    CarryTo({0, 4, 0});
    // Food interrupts the short flight home, so the home must not count as occupied by a fairy who
    // has not arrived.
    Fairy().Eat(FoodType::Default);
    EXPECT_EQ(Island().State(), FairyGirlHomeState::Empty);
}

TEST_F(FairyGirlTest, FairyIsInTheRoomEvenIfHerSaveIsDamaged) {
    // Numbers out of range are repaired, and unusable text is replaced. A height of 70 becomes 4,
    // and state 11 becomes IdleInAir. 1e39 is beyond the range of a float, yet it leads to the
    // same place as -900 and 70. A cut-off text or an array puts her on the floor at the origin.
    const struct {
        const char* saved;
        State state;
        Vector3 place;
    } CASES[] = {
        {R"({"position":{"x":3,"y":2.5,"z":-2},"state":0})", State::IdleInAir, {3, 2.5f, -2}},
        {R"({"position":{"x":3,"y":2.5,"z":-2},"state":11})", State::IdleInAir, {3, 2.5f, -2}},
        {R"({"position":{"x":-5,"y":1.3,"z":0},"state":1})", State::IdleOnGround, {-5, 0, 0}},
        {R"({"position":{"x":-900,"y":70,"z":0},"state":0})", State::IdleInAir, {-900, 4, 0}},
        {R"({"position":{"x":-1e39,"y":1e39,"z":0},"state":0})", State::IdleInAir, {-900, 4, 0}},
        {R"({"position":{"x":3,)", State::IdleOnGround, {0, 0, 0}},
        {"[7]", State::IdleOnGround, {0, 0, 0}},
    };
    for (auto [saved, state, place] : CASES) {
        SCOPED_TRACE(saved);
        BecomeSomebodyElse();
        SavedData::SetInt("fairy_girl_spawned", 1);
        SavedData::SetJSON("FairyGirlSave", saved);
        Scene::Load(Scenes::Room);
        Advance(0.5);
        // The expected x is at least 2 units inside the left end of the room: with a left width of
        // 20, -900 would become -18.
        place.x = std::max(place.x, 2 - BaseRoomController::RoomWidthLeft());
        EXPECT_EQ(Fairy().CurrentState(), state);
        EXPECT_LT(glm::distance(Fairy().Position(), place), 0.01f);
        EXPECT_EQ(Island().State(), FairyGirlHomeState::Empty);
    }
}

TEST_F(FairyGirlTest, FairyIsNotInTheArcadeRoomDuringTheTutorial) {
    Own(UnicornTypes::SmallBlue);
    Scene::Load(Scenes::ArcadeRoom);
    Advance(1);
    EXPECT_FALSE(Scene::Find<FairyGirlBehaviour>());

    ComeBackAfter(60);
    SavedData::SetInt("BackstageVisited", 1);
    Scene::Load(Scenes::ArcadeRoom);
    Advance(1);
    Place({0, 4, 0}, State::IdleInAir);
    CarryTo(Scene::Find<FairyGirlHome>()->fairySpawnPivot->Position());
    EXPECT_TRUE(Becomes(State::IdleAtHome, 1));
    // The main room has a home of its own, and being at home carries over from one room to the
    // other.
    Enter();
    EXPECT_TRUE(Is(State::IdleAtHome) && RainbowShows());
}

TEST_F(FairyGirlTest, FairyStaysInTheAirIfSheCannotLand) {
    for (int visit = 0; visit < 6; visit++) {  // repeated, because she tries to land only after some of her flights
        FairyGirlSave::Save({{-60, 3, 0}, State::IdleAtHome});  // the saved position is outside the room
        Scene::Load(Scenes::Room);
        Advance(0.5);
        SceneObject* taboo = SceneObject::Make("Taboo");
        taboo->SetTags({"NoStanding"});
        taboo->SetPosition({0, -12, 0});
        taboo->Add<BodyBox>();
        taboo->SetLocalScale({200, 1, 200});
        // Guards the set-up: the box tagged NoStanding must forbid landing, or the test would
        // prove nothing.
        ASSERT_FALSE(FairyGirlBehaviour::CanLandOnPosition({9, 0, 0}));

        constexpr float FROM = -8;
        Fairy().ChangeState(State::IdleInAir);
        Fairy().SetPosition({FROM, 3, 0});
        Fairy().GoToRandomDestination();
        // Read before time passes, because she must already face the way in which she then flies.
        const Direction facing = Fairy().LookDirection();
        Advance(0.1);
        EXPECT_EQ(facing, Fairy().Position().x > FROM ? Direction::Right : Direction::Left);
        // With landing forbidden, the flight has to end in the air again within 20 seconds, and
        // inside the room.
        EXPECT_TRUE(Becomes(State::IdleInAir, 20) && IsInRoom());
    }
}

TEST_F(FairyGirlTest, QuittingSavesThePositionOfTheFairy) {
    Enter();
    Place(OnFloor(7), State::IdleOnGround);
    // The dance is not resumed after the return. She was on the floor at x 7, and comes back idle
    // in the air at the same x.
    Fairy().StartDancing();
    ComeBackAfter(60);
    Scene::Load(Scenes::Room);
    Advance(0.5);
    EXPECT_TRUE(Is(State::IdleInAir));
    EXPECT_NEAR(Fairy().Position().x, 7, 0.01);
}

TEST_F(FairyGirlTest, FairyFollowsTheFingerThatHoldsHer) {
    Enter();
    // A second finger rests on the screen before she is grabbed. She must follow finger 1, and
    // must not be dropped when finger 2 is lifted.
    Touches::Press(2, {640, 10});
    Grab(Fairy().Position() + MIDDLE);
    Touches::Move(1, Pixel({4, 3, 0}));
    Advance(0.05);
    EXPECT_EQ(Playing(), "Interactions_DragRight");
    Advance(0.5);
    EXPECT_EQ(Playing(), "Idle_Floating");
    // She hangs 1.2 below the finger's y of 3, and at z -2 although the finger points at z 0.
    EXPECT_LT(glm::distance(Fairy().Position(), Vector3(4, 1.8f, -2)), 0.1f);

    Touches::Lift(2, {640, 10});
    // Holding her at the right edge of the screen scrolls the room, which brings her to its right
    // end within four seconds.
    Touches::Move(1, {1279, 400});
    Advance(4);
    // the room was scrolled while she was held at the edge
    EXPECT_GT(Fairy().Position().x, BaseRoomController::RoomWidthRight() - 0.5f);
    Touches::Move(1, {1100, 300});
    Advance(0.3);
    // A throw of about 456 pixels in 0.02 seconds. Her speed is capped at 12, and the extra 0.01
    // below allows for rounding.
    Touches::Move(1, {1279, 719});
    Advance(0.02);
    Touches::Lift(1, {1279, 719});
    EXPECT_TRUE(Becomes(State::InertiaSlowingDown, 0.1));
    EXPECT_LE(glm::length(Fairy().rb->Velocity()), 12.01f);
    EXPECT_FALSE(BaseRoomController::IsDraggingObject());
    EXPECT_TRUE(Becomes(State::IdleInAir, 2));
    EXPECT_TRUE(IsInRoom());
}

TEST_F(FairyGirlTest, FairyLandsExactlyAtHerTarget) {
    Enter();
    // One start is far from the target and the other directly at it, where the landing must begin
    // at once.
    for (const Vector3 from : {Vector3(-3, 3, 0), OnFloor(8, -1)}) {
        Place(from, State::IdleInAir);
        // The y of 99 has no effect, as she lands on the floor at this x and z.
        Fairy().GoToDestinationOnGround({8, 99, -1});
        ASSERT_TRUE(Becomes(State::Landing, from.x == 8 ? 0.05 : 5));
        ASSERT_TRUE(Becomes(State::IdleOnGround, 1.1));
        EXPECT_LT(glm::distance(Fairy().Position(), OnFloor(8, -1)), 0.001f);
    }
    EXPECT_FALSE(FairyGirlBehaviour::CanLandOnPosition({8, 5, 3.5f}));
}

TEST_F(FairyGirlTest, FairyCanEatOnTheFloorAndInTheAir) {
    Own(UnicornTypes::SmallBlue);
    Enter();
    // Hidden so that the food cannot go to the pet instead of the fairy.
    AnimalController::Animals().front()->Object()->Hide();
    for (const auto& [state, clip] : {std::pair(State::IdleOnGround, "Interactions_StandingEatDefault"),
                                      std::pair(State::IdleInAir, "Interactions_FlyingEatDefault")}) {
        Place(OnFloor(8), state);
        Touches::Press(1, Vector2(Scene::Find<ItemFoodBox>()->Object()->Position()));
        Advance(0.05);
        Hold(Fairy().Position() + MIDDLE);
        Drop();
        EXPECT_EQ(Playing(), clip);
        // Picking her up during the meal must not cut it short, and afterwards she returns to the
        // state in which she was fed.
        Grab(Fairy().Position() + MIDDLE);
        EXPECT_TRUE(Fairy().IsEating());
        Drop();
        Within(3, [] { return !Fairy().IsEating(); });
        EXPECT_EQ(Fairy().CurrentState(), state);
    }
}

TEST_F(FairyGirlTest, FairyDancesUntilSheIsStopped) {
    Enter();
    Place(OnFloor(8), State::IdleOnGround);
    int ends = 0;
    Fairy().StartDancing();
    // Set after the dance has begun, and called when it stops. The second dance ends without a
    // call, so the callback must not be kept for later dances.
    Fairy().OnDancingStateEnd = [&] { ends++; };
    const std::string first = Playing();
    Advance(2.5);
    EXPECT_THAT(Playing(), testing::AllOf(testing::StartsWith("Dance_"), testing::Ne(first)));
    Fairy().StopDancing();
    EXPECT_TRUE(Is(State::IdleOnGround));
    Fairy().StartDancing();
    Fairy().StopDancing();
    EXPECT_EQ(ends, 1);
}

TEST_F(FairyGirlTest, FairyCanRideToys) {
    EnterWithToys();
    for (ToyBase* toy : Scene::FindAll<ToyBase>()) {
        // Skip the wardrobe and the salon, which open another scene.
        if (toy->toy_type == ToyType::DressUp || toy->toy_type == ToyType::HairColoring) continue;
        SCOPED_TRACE(toy->Object()->Path());
        const Vector3 over(toy->hoverFeedback->Shape()->Bounds().Center(), 0);
        Place(over + Vector3(0, 1, -5), State::IdleInAir);
        CarryTo(over);
        EXPECT_EQ(Fairy().IsInToy(), toy->toy_type != ToyType::Trampoline);
        EXPECT_TRUE(Becomes(State::IdleInAir, 20));
        EXPECT_TRUE(toy->State() == ToyState::Empty && Fairy().scaleByZ->IsOn());
    }

    // Lift the fairy out of the swing during a ride. Then lock the swing, so that she can't sit on it again.
    auto& swing = *Scene::Find<ToySwing>();
    const Vector3 seat = swing.toySnapPosition->Position();
    Place(seat + Vector3(0, 1, -5), State::IdleInAir);
    CarryTo(seat + MIDDLE);
    Advance(1);
    Grab(Fairy().Position() + MIDDLE);
    EXPECT_TRUE(Is(State::Dragging) && swing.State() == ToyState::Empty);
    swing.SetLocked();
    Hold(seat + MIDDLE);
    Drop();
    EXPECT_TRUE(Becomes(State::IdleInAir, 0.5));
    EXPECT_TRUE(Fairy().scaleByZ->IsOn());
}

// The least that a machine needs for this test: it takes the character in and reports success,
// without asking whether the pod is occupied.
class OnePodMachine : public MachinePod, public ISeatsFairy {
public:
    AUTHORED(MachinePod)
    bool TryPutAnimalInPod(IEquipableToPod& character, SceneObject&) override {
        character.PutInsidePod(this);
        return true;
    }
};

TEST_F(FairyGirlTest, FairyStaysInAMachineUntilSheIsLiftedOut) {
    Enter();
    SceneObject* machine = SceneObject::Make("Machine");
    machine->SetPosition({-5, 0, -1});
    machine->Add<TouchBox>();
    machine->Add<OnePodMachine>()->podSnap = machine;
    CarryTo(machine->Position());
    // Changes the machine's scale while she is inside. After she is lifted out, she must have no
    // parent and a scale of exactly 1, so nothing of the 1.2 may stay with her.
    machine->SetLocalScale(1.2f);
    Advance(8);
    EXPECT_TRUE(Fairy().IsInPod() && Fairy().Position() == machine->Position());
    CarryTo({-5, 4, 0});
    EXPECT_FALSE(Fairy().IsInPod() || Fairy().Object()->Parent());
    EXPECT_EQ(Fairy().Object()->Scale(), Vector3(1));
}

TEST_F(FairyGirlTest, FairyNeverGetsStuckInTenMinutes) {
    for (const Scenes room : {Scenes::Room, Scenes::ArcadeRoom}) {
        SCOPED_TRACE(NameOf(room));
        for (int i = 0; i < 8; i++) Own(UnicornTypes(i * 3));
        SavedData::SetInt("BackstageVisited", 1);
        EnterWithToys();
        Place({0, 3, 0}, State::IdleInAir);
        Scene::Load(room);
        Advance(1);
        std::set<State> seen;
        int rested = 0;
        // Ten minutes at 25 frames a second make 15,000 frames of 0.04 seconds.
        for (int frame = 0; frame < 600 * 25; frame++) {
            Frame::Run(0.04f);
            ASSERT_TRUE(IsInRoom()) << "the fairy has left the room in frame " << frame << " in state "
                                    << NameOf(Fairy().CurrentState());
            const bool rests = Is(State::IdleInAir) || Is(State::IdleOnGround);
            // Frame numbers measure the time since her last rest: 2,250 frames are 90 seconds
            // without one.
            ASSERT_LT(frame - rested, 90 * 25) << NameOf(Fairy().CurrentState());
            if (rests) rested = frame;
            seen.insert(Fairy().CurrentState());
        }
        // Both a missing and an additional state fail here, so in ten minutes she must have been
        // in exactly these six.
        EXPECT_THAT(seen, testing::UnorderedElementsAre(State::IdleInAir, State::IdleOnGround, State::TakingOff,
                                                        State::Flying, State::Landing, State::Walking));
    }
}

}  // namespace
