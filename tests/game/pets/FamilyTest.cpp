// A large family of pets in the main room: how the pets live together, and how they land when the player throws them.
#include <map>

#include "engine/system/Clock.h"
#include "engine/ui/Touches.h"
#include "tests/game/pets/PetRoom.h"

// Runs pets in simulated time and checks where they are and what they do. The first test samples
// twenty pets once per simulated second for ten minutes and keeps a running record for each, so
// that a stuck or floating pet fails at once, while totals are judged at the end. The second one
// plays a finger that lifts a single pet and lets go of it at various speeds, then waits for the
// pet to walk again. Both use the same check of whether a pet is on the floor between the walls.
class FamilyTest : public PetRoom {};

// Whether the pet stands on the floor, between the walls.
static bool IsAtHome(const BaseAnimalBehaviour& pet) {
    // The floor's height depends on the depth z, so y is compared with the floor at the pet's own
    // z. The walls are strict limits, but z may go 1 below its minimum and 3 above its maximum.
    const Vector3 place = pet.Position();
    return std::abs(place.y - RoomRestrictions::GetYFromZ(place.z)) < 0.3f &&
           place.x > -BaseRoomController::RoomWidthLeft() && place.x < BaseRoomController::RoomWidthRight() &&
           place.z > RoomRestrictions::MinZ() - 1 && place.z < RoomRestrictions::MaxZ() + 3;
}

TEST_F(FamilyTest, NoPetGetsStuckInARoomWithTwentyPets) {
    MoveIn(20);
    ASSERT_EQ(AnimalController::TotalAnimalCount(), 20);
    struct Life {
        // Starts far outside the room, so that the first sample counts as movement and `still`
        // stays 0.
        Vector3 place{1000};
        int still = 0, lost = 0, walked = 0, talked = 0, slept = 0;
    };
    std::map<BaseAnimalBehaviour*, Life> lives;
    // Pets only talk while they are visible, and the room is several screens wide. So the camera follows a pet that
    // hasn't talked yet.
    const auto isLonely = [&](BaseAnimalBehaviour* pet) {
        // The lookup creates an empty record for a pet that has none yet. A sleeping pet is passed
        // over, because the camera would wait in vain for it to talk.
        return lives[pet].talked == 0 && pet->State() != AnimalState::InBed;
    };
    for (int second = 0; second < 600; second++) {
        const auto pets = AnimalController::Animals();
        // Takes the first match in the list, so the camera stays with one pet until it talks or
        // goes to bed. When nobody is lonely, the camera stays where it is.
        if (const auto lonely = std::ranges::find_if(pets, isLonely); lonely != pets.end())
            CameraMovement::SetPosition((*lonely)->Position().x, true);
        Advance(1);
        Clock::SetNow(Clock::UtcNow() + 1);
        for (BaseAnimalBehaviour* pet : pets) {
            Life& life = lives[pet];
            const bool isInBed = pet->State() == AnimalState::InBed;
            life.slept += isInBed;
            life.walked += pet->State() == AnimalState::Walking;
            life.talked += pet->State() == AnimalState::Talking;
            // Compares with the sample of one second ago, not with the place where the pet
            // stopped: 0.3 units in a second reset the count, 0.1 units add one. Sleeping resets
            // it too.
            life.still = isInBed || glm::distance(pet->Position(), life.place) > 0.2f ? 0 : life.still + 1;
            life.lost = isInBed || IsAtHome(*pet) ? 0 : life.lost + 1;
            // Must come after the check of `still`, which needs the previous place.
            life.place = pet->Position();
            ASSERT_LT(life.still, 90) << pet->Object()->Name() << " stands still, " << NameOf(pet->State());
            // A pet may be away from the floor for up to five samples in a row, which leaves time
            // for a jump or a fall.
            ASSERT_LT(life.lost, 6) << pet->Object()->Name() << " hangs in the air, " << NameOf(pet->State());
        }
    }
    int sleepers = 0;
    for (const auto& [pet, life] : lives) {
        EXPECT_LT(life.slept, 500) << pet->Object()->Name();
        EXPECT_GT(life.walked, 60) << pet->Object()->Name();
        sleepers += life.slept > 0;
        // A pet that slept for more than half of the ten minutes had little chance to talk, so its
        // silence is accepted.
        EXPECT_TRUE(life.talked > 0 || life.slept > 300)
            << pet->Object()->Name() << " has never talked and hardly slept";
    }
    EXPECT_GE(sleepers, 2);
}

TEST_F(FamilyTest, PetContinuesWalkingAfterBeingDroppedOrThrown) {
    struct Throw {
        const char* what;
        Vector2 way;  // movement of the finger in pixels
        double seconds;
    };
    const Throw THROWS[] = {{"put down where it stood", {0, 0}, 0.5},
                            {"dropped from a great height", {0, 330}, 0.8},
                            {"thrown to the right", {420, 160}, 0.12},
                            {"thrown against the wall", {-500, 300}, 0.1},
                            {"thrown up", {40, 330}, 0.08},
                            {"thrown towards the camera", {100, -200}, 0.1}};
    MoveIn(1);
    Scene::FindByName("Bed")->Hide();  // so that the pet doesn't go to bed
    BaseAnimalBehaviour* pet = AnimalController::Animals().front();
    for (const Throw& each : THROWS) {
        SCOPED_TRACE(each.what);
        pet->SetState(AnimalState::Walking);
        pet->SetPosition({0, RoomRestrictions::GetYFromZ(0), 0});
        CameraMovement::SetPosition(0, true);
        Advance(0.1);
        // Aims one unit above the pet's position, which is at floor level, so that the finger
        // touches the body.
        const Vector2 start = Vector2(Camera::Main()->ToScreen(pet->Position() + Vector3(0, 1, 0)));
        Touches::Press(1, start);
        Advance(0.1);
        EXPECT_EQ(pet->State(), AnimalState::Dragging);
        // At 60 frames per second, 0.12 s gives int(7.2) = 7 frames. At least one frame is needed,
        // because the loop below divides by this number.
        const int frames = std::max(1, int(each.seconds * 60));
        for (int i = 1; i <= frames; i++) {
            // The last step has the fraction 1, so the finger is lifted exactly where it stopped.
            Touches::Move(1, start + each.way * (float(i) / float(frames)));
            Advance(0);
        }
        Touches::Lift(1, start + each.way);
        double waited = 0;
        // Gives up after 15 seconds, and the check below then reports the state in which the pet
        // got stuck.
        while (waited < 15 && pet->State() != AnimalState::Walking) {
            Advance(0.1);
            waited += 0.1;
        }
        EXPECT_EQ(pet->State(), AnimalState::Walking) << NameOf(pet->State());
        Advance(0.5);
        EXPECT_TRUE(IsAtHome(*pet)) << "the pet is not in the room: " << pet->Position().x << " " << pet->Position().y
                                    << " " << pet->Position().z;
    }
}
