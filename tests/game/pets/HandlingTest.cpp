// A pet that is held, thrown, or controlled by a script.
#include "engine/system/Clock.h"
#include "game/core/popups/PopupsManager.h"
#include "game/world/RoomGround.h"
#include "game/world/TrashController.h"
#include "game/world/toys/ToyBase.h"
#include "tests/game/pets/PetRoom.h"

using enum AnimalState;

// Drives pets with fingers, direct state changes and scripted walks, and checks that a pet ends up
// on its feet, inside the room and in the expected state. A typical test places one pet in view,
// presses on its belly, moves the finger, lifts it and waits until the pet has got up. Later tests
// call the pet's methods directly to check meals, dances, manual control, jumps and toys. The
// order matters throughout: a press works only on a pet that is in view, and a new pass starts
// only after the pet has landed.
class HandlingTest : public PetRoom {
protected:
    // Waits until the pet stands on its feet again, and returns its state.
    static AnimalState WaitForFeet(const BaseAnimalBehaviour* pet) {
        // Gives up after 150 steps of 0.1 s, which is 15 seconds. The state returned may then
        // still be `Dragging` or `GetBackUp`, so a caller that cares has to check it.
        for (int i = 0; i < 150 && (pet->State() == Dragging || pet->State() == GetBackUp); i++) Advance(0.1);
        return pet->State();
    }
};

TEST_F(HandlingTest, PetHeldAtTheEdgeScrollsTheRoom) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    Scene::FindByName("Bed")->Hide();  // so that the pet doesn't go to bed
    const auto cameraX = [] { return Camera::Main()->Object()->Position().x; };
    struct Case {
        float fingerX, speed;  // the finger's position in pixels, and the expected scrolling in units per second
    };
    // Scrolling starts 128 pixels from an edge and grows evenly to 16 at the edge: at 64 pixels it
    // is 16 * (1 - 64 / 128) = 8, at 32 pixels it is 12. A finger outside the window scrolls no
    // faster than one at the edge.
    for (const auto [fingerX, speed] : {Case{1280 - 64, 8},
                                        {64, -8},
                                        {640, 0},
                                        {1280 - 128, 0},
                                        {1280 - 32, 12},
                                        {1280, 16},
                                        {1280 + 1000, 16},
                                        {-1000, -16}}) {
        SCOPED_TRACE(testing::Message() << "finger at x = " << fingerX);
        PutInView(pet);
        Touches::Press(1, BellyOf(pet));
        Advance(0.1);
        ASSERT_EQ(pet->State(), Dragging);
        Touches::Move(1, {fingerX, 300});
        // Lets the scrolling start before the camera's place is noted, so that the measurement
        // covers steady speed only. At speed 8, the next 0.25 s must move the camera by 2 units.
        Advance(0.05);
        const float before = cameraX();
        Advance(0.25);
        EXPECT_NEAR(cameraX() - before, speed * 0.25f, 0.05f);
        // The finger is clamped to the window, because a finger far outside it must leave the pet
        // at the edge and not pull it out of sight.
        EXPECT_NEAR(Camera::Main()->ToScreen(pet->Position()).x, std::clamp(fingerX, 0.f, 1280.f), 120)
            << "the pet has not stayed under the finger";

        // Scrolling stops at the end of the room, however long the pet is held there.
        Advance(3);
        // The limit is for what the camera sees, not for its centre, so half the view's width is
        // added on either side.
        const float half = CameraMovement::Instance()->CamHalfWidth();
        EXPECT_LE(cameraX() + half, BaseRoomController::RoomWidthRight() + 0.01f);
        EXPECT_GE(cameraX() - half, -BaseRoomController::RoomWidthLeft() - 0.01f);
        Touches::Lift(1, {fingerX, 300});
        Advance(0.1);
        EXPECT_FALSE(BaseRoomController::IsDraggingObject());
        // The next pass puts the pet in view and presses on it again, so it must have landed
        // first.
        WaitForFeet(pet);
    }

    PutInView(pet);
    Touches::Press(1, BellyOf(pet));
    Advance(0.1);
    Touches::Move(1, {1280, 300});
    Advance(0.1);
    // The finger stays at the edge, where it would scroll at full speed, so only the popup can
    // stop the camera.
    PopupsManager::ShowPopup(Popups::Shop);
    const float before = cameraX();
    Advance(0.5);
    EXPECT_EQ(cameraX(), before) << "the room has scrolled behind a popup";
}

// The game keeps one dragged object although two fingers can hold a pet each. Whichever pet is
// dropped first, the other one must be that object afterwards, and none may remain when both are
// dropped.
TEST_F(HandlingTest, PetInTheOtherHandStaysTheDraggedObject) {
    for (const int dropped : {0, 1}) {
        SCOPED_TRACE(testing::Message() << "the pet in hand " << dropped << " is dropped first");
        MoveIn(2);
        const std::vector<BaseAnimalBehaviour*> pets = AnimalController::Animals();
        // Hand 0 holds its pet at x = 400 and hand 1 at x = 800, so the pets stay apart. The
        // finger's number is the hand plus 1.
        const auto place = [](int hand) { return Vector2(400 + 400 * hand, 400); };
        for (int hand = 0; hand < 2; hand++) {
            PutInView(pets[hand]);
            Touches::Press(hand + 1, BellyOf(pets[hand]));
            Advance(0.1);
            ASSERT_EQ(pets[hand]->State(), Dragging);
            Touches::Move(hand + 1, place(hand));
            Advance(0.3);
        }
        const int held = 1 - dropped;
        Touches::Lift(dropped + 1, place(dropped));
        Advance(0.1);
        EXPECT_NE(pets[dropped]->State(), Dragging);
        // When hand 1 is dropped first, this is the pet that was picked up earlier, so remembering
        // only the latest pick-up would not be enough.
        EXPECT_EQ(BaseRoomController::GetDraggingObject(), pets[held]->Object());
        Touches::Lift(held + 1, place(held));
        Advance(0.1);
        EXPECT_FALSE(BaseRoomController::IsDraggingObject());
    }
}

TEST_F(HandlingTest, PetHeldWhileTheWindowShrinksLandsInTheRoom) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    // Each of these places is outside the shrunken window of 320 by 180: to the right, to the
    // left, above and below.
    for (const Vector2 finger : {Vector2(1270, 300), {-900, 90}, {300, 700}, {160, -500}}) {
        SCOPED_TRACE(testing::Message() << "finger at x = " << finger.x);
        // The previous pass left the window small, and the pet has to be picked up in the large
        // one.
        Screen::SetSize(1280, 720);
        PutInView(pet);
        Touches::Press(1, BellyOf(pet));
        Advance(0.1);
        ASSERT_EQ(pet->State(), Dragging);
        // The window shrinks while the pet is held, and the finger moves only afterwards.
        Screen::SetSize(320, 180);
        Touches::Move(1, finger);
        Advance(1);
        Touches::Lift(1, finger);
        Advance(0.1);
        WaitForFeet(pet);
        EXPECT_GT(pet->Position().x, -BaseRoomController::RoomWidthLeft());
        EXPECT_LT(pet->Position().x, BaseRoomController::RoomWidthRight());
        EXPECT_NEAR(pet->Position().y, RoomRestrictions::GetYFromZ(pet->Position().z), 0.3);
    }
}

TEST_F(HandlingTest, DroppedPetLandsInsideTheRoomEvenIfTheWallHasMoved) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    PutInView(pet);
    const Vector2 finger(1100, 300);
    Touches::Press(1, BellyOf(pet));
    Advance(0.1);
    Touches::Move(1, finger);
    Advance(1);
    // The wall moves while the pet hangs from the finger, so the landing has to respect the wall's
    // place at the time of the release and not the one at the time of the pick-up.
    Scene::FindByName("RightWall")->SetX(3);
    Touches::Lift(1, finger);
    Advance(0.1);
    WaitForFeet(pet);
    EXPECT_LT(pet->Position().x, 3);
}

TEST_F(HandlingTest, PetReleasedInTheAirGetsUpAgain) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    // The shelf isn't tagged as a floor, so it doesn't notify the pet that it has landed.
    SceneObject* shelf = SceneObject::Make("Shelf");
    shelf->Add<BodyBox>()->size = {3, 0.4f, 6};
    for (const bool isOnShelf : {true, false}) {
        SCOPED_TRACE(testing::Message() << "released above a shelf: " << isOnShelf);
        // Parks the shelf far away while the pet is picked up, so that it can't get in the way.
        shelf->SetPosition({50, 0, 0});
        PutInView(pet);
        Touches::Press(1, BellyOf(pet));
        Advance(0.1);
        const Vector2 above = Vector2(Camera::Main()->ToScreen({0, 2, 0}));
        Touches::Move(1, above);
        Advance(1);
        // The shelf slides under the held pet just before the release. A box 0.4 high around y =
        // 0.6 ends at 0.8, hence the limit of 0.7 below, which tells the shelf from the floor.
        shelf->SetPosition({isOnShelf ? 0.f : 50.f, 0.6f, -2});
        Touches::Lift(1, above);
        // Two single frames are all the pet gets to notice that it was released.
        Advance(0);
        Advance(0);
        EXPECT_EQ(pet->State(), GetBackUp) << "a pet released in the air must get up immediately";
        const AnimalState next = WaitForFeet(pet);
        EXPECT_TRUE(next == Walking || next == Waiting) << NameOf(next);
        // Compares two truths: the pet must stand above 0.7 with the shelf and must not without
        // it.
        EXPECT_EQ(pet->Position().y > 0.7f, isOnShelf) << pet->Position().y;
    }
}

TEST_F(HandlingTest, PetThatIsCalledOutOfThePlayersHandLandsBeforeItEatsOrDances) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    Scene::FindByName("Bed")->Hide();  // so that the pet doesn't go to bed
    PutInView(pet);
    Touches::Press(1, BellyOf(pet));
    Advance(0.1);
    Touches::Move(1, {640, 600});
    Advance(1);
    ASSERT_EQ(pet->State(), Dragging);
    pet->SetState(Walking);  // the shop does this when the player taps the pet's picture with another finger
    // The finger was never lifted, so the change of state itself has to end the drag.
    EXPECT_FALSE(BaseRoomController::IsDraggingObject());
    for (int frame = 0; frame < 10; frame++) {
        // The target is the pet's own place, so there is no way left to go and only the height can
        // keep it from arriving. The call is repeated in each frame because the pet keeps falling.
        pet->ForceMoveToTarget(pet->Position(), {});
        Advance(0);
        EXPECT_EQ(pet->State(), Walking) << "the pet waits in the air above its destination";
    }
    EXPECT_GT(pet->Position().y, 1);
    // Fails if either is allowed: a pet in the air may neither eat nor dance.
    EXPECT_FALSE(pet->CanEat() || pet->CanDance());
    Advance(1.5);
    EXPECT_NEAR(pet->Position().y, RoomRestrictions::GetYFromZ(pet->Position().z), 0.1);
    EXPECT_TRUE(pet->CanEat() && pet->CanDance());
}

TEST_F(HandlingTest, WaitingPetCanEatAndDanceEvenIfItStandsSlightlyAboveTheFloor) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    PutInView(pet, Waiting);
    pet->SetPosition(pet->Position() + Vector3(0, 0.1f, 0));
    Advance(0.1);
    // Makes sure that the pet really counts as not grounded; otherwise the next check would prove
    // nothing.
    ASSERT_FALSE(pet->IsGrounded());
    EXPECT_TRUE(pet->CanEat() && pet->CanDance());
}

TEST_F(HandlingTest, PetPoopsAfterThreeMealsButNotOnAToy) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    struct Case {
        AnimalState asked, reached;
    };
    int poops = TrashController::Count();
    // After three meals, the next change of state leads to pooping instead of the state asked for,
    // except in a toy or pod. There it is put off: `InToy` is reached as asked, and the following
    // `Walking` becomes `Pooping`.
    for (const auto [asked, reached] :
         {Case{Walking, Pooping}, {Waiting, Pooping}, {Dizzy, Pooping}, {InToy, InToy}, {InPod, InPod}}) {
        SCOPED_TRACE(NameOf(asked));
        for (int meal = 0; meal < 3; meal++) {
            // Ends the previous meal, so that `Eat` starts a new one each time.
            pet->SetState(Waiting);
            pet->Eat(FoodType::Default);
            EXPECT_EQ(pet->State(), Eating);
        }
        pet->SetState(asked);
        EXPECT_EQ(pet->State(), reached);
        pet->SetState(Walking);
        EXPECT_EQ(pet->State(), reached == Pooping ? Walking : Pooping)
            << "a pet that could not poop in a toy must do so after the ride";
        // Exactly one poop per pass, whether it came at once or was put off until after the ride.
        EXPECT_EQ(TrashController::Count(), ++poops);
    }

    // The callback at the end of a dance may change the pet's state again, during the change that it reports.
    int dances = 0;
    pet->SetState(Dancing);
    // Runs inside the outer change to `Dizzy` and starts the same change again. The pet must still
    // end up dizzy, and the callback must not be called a second time by its own change.
    pet->OnDancingStateEnd = [&] {
        dances++;
        pet->SetState(Dizzy);
    };
    pet->SetState(Dizzy);
    EXPECT_EQ(pet->State(), Dizzy);
    EXPECT_EQ(dances, 1);

    // While the bed has the pet, a request to walk is ignored. Only after the bed state is
    // `Removed` does the same request succeed.
    pet->animalBedState = AnimalBedState::Equipped;
    pet->SetState(InBed);
    pet->SetState(Walking);
    EXPECT_EQ(pet->State(), InBed) << "only the bed may wake a sleeping pet";
    pet->animalBedState = AnimalBedState::Removed;
    pet->SetState(Walking);
    EXPECT_EQ(pet->State(), Walking);
}

TEST_F(HandlingTest, ScriptedWalkIsNotInterruptedByNeedsOrTouches) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    pet->minAdultEatTime = pet->maxAdultEatTime = 1;
    pet->InitStart(true, false);  // applies the new `minAdultEatTime`, so that the pet soon becomes hungry
    PutInView(pet);
    int arrivals = 0;
    pet->TakeManualControl();
    EXPECT_EQ(pet->State(), ManualControl);
    // Longer than the one second after which the pet gets hungry, so a need that could break
    // manual control would show here.
    Advance(3);
    EXPECT_EQ(pet->State(), ManualControl);
    pet->ForceMoveToTarget(
        OnFloor(2, 0), [&] { arrivals++; }, 2);
    Advance(0.3);
    // A touch in the middle of the walk, which must not pick up the pet.
    Touches::Press(1, BellyOf(pet));
    Advance(0.1);
    Touches::Lift(1, BellyOf(pet));
    for (int i = 0; i < 100 && !arrivals; i++) {
        Advance(0.1);
        // The state must be `Walking` up to the step in which the callback has run, and
        // `ManualControl` from that step on.
        EXPECT_EQ(pet->State(), arrivals ? ManualControl : Walking);
    }
    // Leaves time for a second call of the callback, which would be an error.
    Advance(2);
    EXPECT_EQ(arrivals, 1);
    EXPECT_NEAR(pet->Position().x, 2, 0.2);
    EXPECT_NEAR(pet->Position().z, 0, 0.2);

    pet->ForceMoveToTargetNoPhysics(
        OnFloor(0, 0), [&] { arrivals++; }, 0);
    // This walk has to take about ten seconds: it must not have ended after 9.8 s and must have
    // ended after 10.2 s.
    Advance(9.8);
    EXPECT_EQ(arrivals, 1);
    Advance(0.4);
    EXPECT_EQ(arrivals, 2);
    EXPECT_NEAR(pet->Position().x, 0, 0.01);

    pet->EndManualControl();
    EXPECT_EQ(pet->State(), Walking);
    Touches::Press(1, BellyOf(pet));
    Advance(0.1);
    EXPECT_EQ(pet->State(), Dragging) << "the player can't pick up the pet after its scripted walk";
}

TEST_F(HandlingTest, PetStopsDancingWhenAScriptTakesControl) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    PutInView(pet, Dancing);
    Advance(1);
    pet->TakeManualControl();
    // Keeps the track entry itself and not just the clip's name, so that the check at the end also
    // notices a walk that was replaced by a new one.
    const EntryRef walk = pet->PlayAnimation(Animations::Walk, true, Direction::Right);
    // Long enough for the dance to go on to another clip if it were still running.
    Advance(10);
    EXPECT_EQ(pet->animController->Skeleton()->Tracks().Current(int(AnimationTrack::Body)), walk);
}

// While a pet walks, at least one hoof must stand still on the floor.
TEST_F(HandlingTest, HoovesDoNotSlideOverTheFloor) {
    // Starts with no pets, so that nobody but the spawned pet is in the way.
    MoveIn(0);
    for (const UnicornTypes type : {UnicornTypes::SmallBlue, UnicornTypes::TallFluffy, UnicornTypes::PegasieBee}) {
        SCOPED_TRACE(NameOf(type));
        BaseAnimalBehaviour* pet = AnimalController::SpawnAdult(OnFloor(-4, -1), type, false, true);
        auto* figure = pet->Object()->GetInChildren<Figure>();
        // The figure gives the places of hip and knee, and the hoof is found by extending the line
        // between them down to the pet's height. With the hip at (0, 2), the knee at (0.2, 1) and
        // the pet at y = 0, the hoof is at 0 + 0.2 * 2 / 1 = 0.4.
        const auto hoofX = [&](const char* leg) {
            const SkeletonData& data = figure->Data();
            const int thigh = data.Bone("leg" + std::string(leg)), shin = data.Bone("shin" + std::string(leg));
            const Vector2 hip = figure->SpotOf(thigh).position, knee = figure->SpotOf(shin).position;
            return hip.x + (knee.x - hip.x) * (hip.y - pet->Position().y) / (hip.y - knee.y);
        };
        static constexpr const char* LEGS[] = {"LeftFront", "LeftBack", "RightFront", "RightBack"};
        pet->TakeManualControl();
        pet->ForceMoveToTarget(OnFloor(6, -1), {}, 1.5f);
        CameraMovement::SetPosition(-2, true);
        // The pet gets a second to start walking before anything is measured.
        Advance(1);
        double way = 0, slid = 0;
        for (int frame = 0; frame < 150; frame++) {
            float before[4];
            for (int i = 0; i < 4; i++) before[i] = hoofX(LEGS[i]);
            const float x = pet->Position().x;
            Advance(0);
            float least = 1;
            // The hoof that moves least is the one that should be standing, so its movement is the
            // slide in this frame. If the body moves 0.02 and the stillest hoof 0.005, the frame
            // slides by a quarter of its way.
            for (int i = 0; i < 4; i++) least = std::min(least, std::abs(hoofX(LEGS[i]) - before[i]));
            way += pet->Position().x - x;
            slid += least;
        }
        EXPECT_GT(way, 1);
        EXPECT_LT(slid / way, 0.35);  // the walking clip whose hooves slide most has 0.31
        // The next type is spawned at the same place, so this pet has to go first.
        pet->Object()->Destroy();
    }
}

TEST_F(HandlingTest, JumpEndsExactlyAtItsTarget) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    for (const bool isSeen : {true, false}) {
        SCOPED_TRACE(testing::Message() << "pet is in view: " << isSeen);
        PutInView(pet, Waiting);
        // Moves the camera far away, so that the jump happens out of sight.
        if (!isSeen) CameraMovement::SetPosition(100, false);
        Advance(0.1);
        int landings = 0;
        float highest = 0;
        const Vector3 target = OnFloor(1.5f, 1);
        pet->JumpToTarget(target, [&] {
            landings++;
            // Checked inside the callback, because the pet may move on soon after it has landed.
            EXPECT_LT(glm::distance(pet->Position(), target), 1e-3f);
        });
        double seconds = 0;
        // Each pass is one frame of 1/60 s. If the jump has already landed before the loop, both
        // the time and the greatest height stay 0, which is fine for a jump that nobody sees.
        for (; seconds < 5 && !landings; seconds += 1 / 60.0) {
            Advance(0);
            highest = std::max(highest, pet->Position().y);
        }
        // A visible jump must reach at least nine tenths of its height, and an unseen one must not
        // rise that far.
        EXPECT_EQ(highest > pet->jumpHeight * 0.9f, isSeen);
        EXPECT_EQ(seconds > 2 / 3.0, isSeen) << "a jump must take time only if the camera sees it";
        Advance(1);
        EXPECT_EQ(landings, 1);
    }
}

TEST_F(HandlingTest, PetThatTouchesTheFloorLeavesItsToy) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    PutInView(pet);
    auto* ground = SceneObject::Make("Ground")->Add<Ground2D>();
    auto* shape = ground->Object()->Add<TouchBox>();
    // Reports the contact to the ground directly, so the test doesn't depend on the pet really
    // falling on it.
    const auto land = [&] { ground->OnContactBegin({*shape, *pet->touchableCollider, {}, {0, 1, 0}, 1}); };
    land();
    EXPECT_EQ(pet->State(), Walking) << "a pet without a toy must walk on when it touches the floor";

    auto* toy = SceneObject::Make("Toy")->Add<ToyBase>();
    toy->toySnapPosition = toy->Object();
    toy->Object()->SetPosition({1, 1, -1});
    ASSERT_TRUE(toy->EquipToy(pet));
    // The pet takes a while to get onto the toy, and the contact is meant to come only after that.
    for (int i = 0; i < 50 && toy->State() != ToyState::Equipped; i++) Advance(0.1);
    // Has to be noted before the contact, since the pet starts to leave the toy then.
    const Vector3 place = pet->Position();
    land();
    EXPECT_EQ(toy->State(), ToyState::Removing);
    // The way off the toy ends on the floor a quarter of a unit to the right of the pet, at the
    // same depth.
    EXPECT_LT(glm::distance(toy->beginPos, OnFloor(place.x + 0.25f, place.z)), 1e-3f);
    for (int i = 0; i < 50 && pet->State() == InToy; i++) Advance(0.1);
    EXPECT_EQ(pet->State(), Walking);
    EXPECT_LT(std::abs(pet->Position().y - OnFloor(0, pet->Position().z).y), 0.3f);
}

TEST_F(HandlingTest, BlockedWalkingPetTurnsImmediately) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    // Far longer than the ten seconds of this test, so the pet can't turn because of this timeout,
    // only because it meets the wall.
    pet->walkStuckTimeout = 100;
    PutInView(pet, Waiting);
    SceneObject* wall = SceneObject::Make("Wall");
    wall->SetPosition({1.5f, 0, 0});
    wall->Add<BodyBox>()->size = {1, 20, 20};
    // The target lies behind the wall, so the pet can't reach it.
    pet->ForceMoveToTarget(OnFloor(6, -1), {}, 1);
    float leftmost = 0;
    for (int i = 0; i < 100; i++) {
        Advance(0.1);
        leftmost = std::min(leftmost, pet->Position().x);
    }
    // Having been left of -1 proves that the pet turned and walked away instead of pushing against
    // the wall.
    EXPECT_LT(leftmost, -1);
}

TEST_F(HandlingTest, JellyPetIsPushedForwardAtEachHopOfItsAnimation) {
    PlayerDataManager::SetAnimalLifeType(UnicornTypes::TallJelly_IAP, AnimalLifeTypes::Adult);
    // Three hops need more space than the camera shows. The pets use the whole room only if there are at least three of
    // them.
    MoveIn(3);
    BaseAnimalBehaviour* jelly = AnimalController::FindAnimalByType(UnicornTypes::TallJelly_IAP);
    Figure& figure = *jelly->animController->Skeleton();
    // `pushes` counts within the current run of the clip, and `mostInARow` keeps the best result.
    int pushes = 0, mostInARow = 0;
    // Stops as soon as three pushes in a row were seen, or after two minutes.
    for (int frame = 0; frame < 60 * 120 && mostInARow < 3; frame++) {
        const float before = jelly->RunForce();
        Advance(0);
        const EntryRef clip = figure.Tracks().Current(0);
        if (clip->Name() != "jelly hops") pushes = 0;
        // A push shows as a force that has just changed and is at least three times the usual one.
        // Other frames are skipped, including those in which an earlier push is still fading or
        // constant at a low value.
        if (jelly->RunForce() < 3 * jelly->moveForce || jelly->RunForce() == before) continue;
        // The count is still that of the earlier pushes here, so the three pushes are expected at
        // about 0, 0.95 and 1.9 seconds of the clip.
        EXPECT_NEAR(clip->Time(), 0.95 * pushes, 0.1);
        mostInARow = std::max(mostInARow, ++pushes);
    }
    EXPECT_EQ(mostInARow, 3);
}
