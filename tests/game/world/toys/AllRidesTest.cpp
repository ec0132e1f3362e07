// Rules for every toy that pets ride, in both rooms: however a ride ends, the pet is restored and walks on, the toy is
// free, and the music has its old volume. New toys in a room are tested automatically. Only a toy with special
// behaviour needs a row in HABITS.
#include "game/core/sound/MusicController.h"
#include "tests/game/world/toys/ToyRoom.h"

namespace {

// Describes how a toy differs from an ordinary one. The defaults fit a toy whose ride ends by
// itself and also ends on `BeginRemove`.
struct Habit {
    std::string_view toy;             // name of the toy's object or of one of its parents
    bool waitsForFinger = false;      // the ride only ends when the rider is swiped
    bool ignoresBeginRemove = false;  // calling `BeginRemove` doesn't end the ride
};
constexpr Habit HABITS[] = {
    {.toy = "Seesaw", .waitsForFinger = true},
    {.toy = "Slingshot", .waitsForFinger = true, .ignoresBeginRemove = true},
    {.toy = "BubbleMachine", .ignoresBeginRemove = true},
    {.toy = "Treadmill", .ignoresBeginRemove = true},
};
// The wardrobe and the salon open another scene, so they have no ride to test.
constexpr ToyType NO_RIDES[] = {ToyType::DressUp, ToyType::HairColoring};
constexpr double LONGEST_RIDE = 60, WAY_BACK = 6;  // in seconds

// Climbs from the toy's object to the root and returns the first row whose name matches exactly,
// so a row may name a parent of the object that has the toy component. A toy without a row gets
// the defaults, which is why new toys need no entry.
Habit HabitOf(const ToyBase& toy) {
    for (const SceneObject* object = toy.Object(); object; object = object->Parent())
        for (const Habit& habit : HABITS)
            if (habit.toy == object->Name()) return habit;
    return {};
}

}  // namespace

// Runs every test once per room. `SetUp` enters the room and stores the music's loudness, while
// `EnterAgain` stores the toys and the pet's size, parent and figure position. The tests then
// start a ride on each toy and end it in their own way, and most of them finish with
// `ExpectWhole`, which compares the pet and the music with the stored values.
class AllRidesTest : public ToyRoom, public testing::WithParamInterface<Scenes> {
protected:
    void SetUp() override {
        // The controller has to exist before the room is entered and before `Loudness` reads its
        // instance.
        Template::Find("Services/MusicController")->Copy();
        EnterAgain();
        Advance(4);  // until the music has faded in
        loudness = Loudness();
        // With no toys the loops would pass without testing anything, and with silent music the
        // volume check would prove nothing.
        ASSERT_TRUE(!toys.empty() && loudness > 0);
    }
    void EnterAgain() {
        EnterToPlay({}, GetParam());
        toys = Scene::FindAll<ToyBase>();
        // Toys that aren't running can't take a pet, so they are left out together with those in
        // `NO_RIDES`.
        std::erase_if(
            toys, [](const ToyBase* toy) { return !toy->IsRunning() || std::ranges::count(NO_RIDES, toy->Type()); });
        size = pet->Object()->Scale();
        parent = pet->Object()->Parent();
        figurePlace = pet->animController->Object()->LocalPosition();
    }

    // The total volume of the current room's music.
    static float Loudness() {
        const MusicController& all = *MusicController::Instance();
        const MainGameMusic& music = GetParam() == Scenes::Room ? *all.mainMusic : *all.arcadeMusic;
        float sum = 0;
        // All three places are added up, so the result doesn't depend on which of them is playing.
        for (const MusicAndVolume* place : {&music.gardenMusic, &music.roomMusic, &music.beachMusic})
            for (const auto& source : place->sources) sum += source->volume;
        return sum;
    }

    // Waits until the ride ends.
    void RideOn(ToyBase& toy) {
        // `Removing` counts as the end too, because the pet is then already on its way back.
        const auto isOver = [&] { return toy.State() == ToyState::Empty || toy.State() == ToyState::Removing; };
        // The toy gets 8 seconds to finish by itself, and the rider is swiped only if it hasn't.
        if (HabitOf(toy).waitsForFinger && !Within(8, isOver)) Swipe(Middle(*pet));
        // Stops the waiting early when the pet is more than 0.3 below the floor at its depth, or
        // more than 8 to the side of the toy. Otherwise a lost pet would cost the whole
        // `LONGEST_RIDE`.
        const auto isLost = [&] {
            const Vector3 place = pet->Position();
            return place.y < RoomRestrictions::GetYFromZ(place.z) - 0.3f ||
                   std::abs(place.x - toy.Object()->Position().x) > 8;
        };
        Within(LONGEST_RIDE, [&] { return isOver() || isLost(); });
        EXPECT_TRUE(isOver()) << "the ride has not ended, or its rider is far away or under the floor";
    }

    // A failed `ASSERT` only leaves this method, so callers wrap it in `ASSERT_NO_FATAL_FAILURE`
    // to stop the test as well.
    void ExpectWhole(const ToyBase& toy) {
        ASSERT_TRUE(Within(WAY_BACK, [&] { return toy.State() == ToyState::Empty && IsWalkingOnFloor(*pet); }))
            << "the toy is " << NameOf(toy.State()) << ", the pet is " << NameOf(pet->State()) << " at height "
            << pet->Position().y;
        // Toy and pet refer to each other, and a link left on either side would keep one of them
        // occupied.
        EXPECT_FALSE(toy.Rider() || pet->Holder() || pet->ActiveToy);
        EXPECT_TRUE(pet->CanInteract());
        EXPECT_TRUE(pet->sphereCollider->IsOn() && pet->touchableCollider->IsOn() && pet->rigidBody->gravity);
        EXPECT_EQ(pet->Object()->Parent(), parent);
        EXPECT_NEAR(glm::distance(pet->Object()->Scale(), size), 0, 1e-3);
        // This quaternion means no rotation, so the pet must stand exactly upright.
        EXPECT_EQ(pet->Rotation(), Quaternion(1, 0, 0, 0));
        EXPECT_NEAR(pet->animController->Object()->LocalPosition().y, figurePlace.y, 1e-3);
        // Measured after the pet is back on the floor, so the distance below comes from its own
        // walking and not from the jump off the toy.
        const Vector3 place = pet->Position();
        EXPECT_TRUE(Within(8, [&] { return glm::distance(pet->Position(), place) > 0.5f; }))
            << "the pet has not walked on; its state is " << NameOf(pet->State());
        EXPECT_TRUE(IsOnFloor(*pet) && !pet->sphereCollider->trigger);
        if (const HoverFeedback* hover = toy.hoverFeedback) {
            EXPECT_TRUE(hover->canHover && hover->IsOn() && hover->Shape()->IsOn())
                << "a pet can't be dropped on the toy again";
        }
        // The volume may take a few seconds to return, so it is awaited and not compared at once.
        EXPECT_TRUE(Within(4, [&] { return std::abs(Loudness() - loudness) < 1e-3f; }))
            << "the music has not returned to its old volume";
    }

    std::vector<ToyBase*> toys;
    Vector3 size{0}, figurePlace{0};
    SceneObject* parent = nullptr;
    float loudness = 0;
};

TEST_P(AllRidesTest, RideEndsAndCanBeRepeated) {
    for (ToyBase* toy : toys) {
        // The second ride finds anything that the first one has left behind in the toy or the pet.
        for (int ride = 0; ride < 2; ride++) {
            SCOPED_TRACE(toy->Object()->Path() + (ride ? ", second ride" : ""));
            ASSERT_TRUE(Seat(*pet, *toy)) << NameOf(toy->State());
            EXPECT_FALSE(toy->EquipToy(pet)) << "an occupied toy has taken a pet";
            RideOn(*toy);
            // The result is ignored, since `ExpectWhole` reports a toy that isn't empty. Waiting
            // here makes the next check run right after the toy has become free.
            Within(WAY_BACK, [&] { return toy->State() == ToyState::Empty; });
            EXPECT_FALSE(pet->CanUseObject(toy)) << "the pet may return to the same toy immediately";
            ASSERT_NO_FATAL_FAILURE(ExpectWhole(*toy));
        }
    }
}

TEST_P(AllRidesTest, RideCanBeInterruptedAtAnyTime) {
    const auto stateIs = [](const ToyBase& toy, ToyState state) {
        return Within(6, [&] { return toy.State() == state; });
    };
    // Each entry lets time pass between `EquipToy` and the interruption. The results of `stateIs`
    // are ignored: if a toy isn't `Equipped` within 6 seconds, the ride is interrupted anyway.
    const std::pair<const char*, std::function<void(ToyBase&)>> MOMENTS[] = {
        {"immediately", [](ToyBase&) {}},
        {"while the pet jumps in", [](ToyBase&) { Advance(0.7); }},
        {"as soon as the pet is on the toy", [&](ToyBase& toy) { stateIs(toy, ToyState::Equipped); }},
        {"during the ride", [&](ToyBase& toy) { stateIs(toy, ToyState::Equipped), Advance(2); }},
        {"while the pet jumps back",
         [&](ToyBase& toy) { stateIs(toy, ToyState::Equipped), toy.BeginRemove(), Advance(0.5); }},
    };
    struct End {
        const char* what;
        std::function<void(ToyBase&)> end;
        bool isBeginRemoveOnly = false;
    };
    // The second way calls `EndRemove` with no frame in between, so the pet has no time to jump
    // back. The third goes through the pet alone, and the toy has to notice it.
    const End ENDS[] = {{"ride ended", [](ToyBase& toy) { toy.BeginRemove(); }, true},
                        {"rider removed", [](ToyBase& toy) { toy.BeginRemove(), toy.EndRemove(); }},
                        {"rider needed by other code", [this](ToyBase&) { pet->Free(); }}};
    for (ToyBase* toy : toys) {
        for (const auto& [when, waitFor] : MOMENTS) {
            for (const End& each : ENDS) {
                // Five moments and three ends make 15 rides per toy. Toys that ignore
                // `BeginRemove` skip the first end and get 10.
                if (each.isBeginRemoveOnly && HabitOf(*toy).ignoresBeginRemove) continue;
                SCOPED_TRACE(toy->Object()->Path() + ", " + each.what + " " + when);
                Bring(*pet, *toy);
                // Called directly, because some interruptions must come before the pet has reached
                // the toy.
                ASSERT_TRUE(toy->EquipToy(pet));
                waitFor(*toy);
                each.end(*toy);
                Advance(0.3);
                each.end(*toy);  // a second call has no effect
                ASSERT_NO_FATAL_FAILURE(ExpectWhole(*toy));
            }
        }
    }
}

TEST_P(AllRidesTest, SwipingTheRiderEndsTheRide) {
    for (ToyBase* toy : toys) {
        SCOPED_TRACE(toy->Object()->Path());
        ASSERT_TRUE(Seat(*pet, *toy));
        const bool letsGo = toy->forceRemoveAllowed;
        Swipe(Middle(*pet));
        EXPECT_NE(pet->State(), AnimalState::Dragging);
        // If the toy allows forced removal, the swipe itself must have ended the ride. Otherwise
        // the ride may run to its usual end.
        if (!letsGo) RideOn(*toy);
        ASSERT_NO_FATAL_FAILURE(ExpectWhole(*toy));
    }
}

TEST_P(AllRidesTest, DestroyingThePetOnAToyLeavesTheToyEmpty) {
    for (ToyBase* toy : toys) {
        SCOPED_TRACE(toy->Object()->Path());
        ASSERT_TRUE(Seat(*pet, *toy));
        Advance(0.5);
        pet->Object()->Destroy();
        Advance(0.1);
        EXPECT_EQ(toy->State(), ToyState::Empty);
        // The old pet is gone, so `pet` must point to a new one before the next toy is tried.
        pet = Spawn(UnicornTypes::SmallBlue);
        ASSERT_TRUE(pet);
    }
}

TEST_P(AllRidesTest, LeavingTheRoomDuringARideFreesPetAndToy) {
    // `EnterAgain` replaces `toys` inside the loop, which would break a range-based loop. The
    // index finds the same toy again as long as the room lists its toys in the same order.
    for (size_t i = 0; i < toys.size(); i++) {
        SCOPED_TRACE(toys[i]->Object()->Path());
        ASSERT_TRUE(Seat(*pet, *toys[i]));
        Advance(1.1);  // long enough for the game to save the pet's position during the ride
        EnterAgain();
        ASSERT_NO_FATAL_FAILURE(ExpectWhole(*toys[i]));
    }
}

INSTANTIATE_TEST_SUITE_P(Rooms, AllRidesTest, testing::Values(Scenes::Room, Scenes::ArcadeRoom),
                         [](const auto& room) { return std::string(NameOf(room.param)); });
