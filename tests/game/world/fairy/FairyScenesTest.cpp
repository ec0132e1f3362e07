// Short scenes that the fairy girl plays with a pet, and their interruptions.
#include "tests/game/world/fairy/FairyRoom.h"

namespace {

// Brings the fairy and a small pet together with simulated touches and checks how they stand,
// which clip plays, what the scene changes and whether both are released. A typical test enters
// the room, narrows the live scene list to one entry, lets Meet carry one character onto the other
// and then waits for BothAreFree. Time passes only through Advance and Within, so the durations in
// the checks are game time. The list has to be narrowed after the room is entered and before Meet,
// because Meet already makes the fairy busy.
class FairyScenesTest : public FairyRoom {
protected:
    // The character named first is carried by a finger and dropped on the other.
    enum class Meeting { FairyOnPet, PetOnStandingFairy, PetOnFlyingFairy };
    static constexpr Vector3 BELLY{0, 0.8f, 0};
    // Horizontal distance between the two during a scene: 1.25 * 1.8 = 2.25.
    static constexpr float APART = 1.25f * 1.8f;

    static BaseAnimalBehaviour& Pet() { return *AnimalController::FindAnimalByType(UnicornTypes::SmallBlue); }
    // Returns a reference, so an assignment to the result changes the list that the game itself
    // uses.
    static auto& Repertoire() { return CharacterInteractionManager::Instance()->fairyUnicornInteractions; }
    static HairColor Hair() { return PlayerDataManager::GetCurrentHairColorUnicorn(UnicornTypes::SmallBlue); }

    // Leaves a single scene in the list, so that the choice is certain. The hair test calls this
    // once per meeting and expects undyed hair each time, so nothing that the previous round saved
    // may remain.
    void EnterFor(std::string_view scene) {
        BecomeSomebodyElse();
        Own(UnicornTypes::SmallBlue);
        Enter();
        Repertoire() = {Assets::Load<FairyInteractionWithUnicorn>("FairyScenes/" + std::string(scene))};
    }
    // The character that waits stands at x, and the other starts 4 units away on the side of the
    // room's middle: x = -3 gives 1, x = 3 gives -1. Thus even a meeting at a wall begins with a
    // carry from inside the room.
    static void Meet(Meeting meeting, float x = -3) {
        const bool stands = meeting == Meeting::PetOnStandingFairy;
        const float aside = x < 0 ? x + 4 : x - 4;
        Pet().SetState(AnimalState::Waiting);
        if (meeting == Meeting::FairyOnPet) {
            Pet().SetPosition(OnFloor(x, -1));
            Place({aside, 3, 0}, State::IdleInAir);
            CarryTo(Pet().Position() + BELLY);
        } else {
            Pet().SetPosition(OnFloor(aside, -1));
            // Place also moves the camera, and Grab converts its point to a pixel with the current
            // camera. Placing the fairy after the touch has begun would make the finger miss the
            // pet.
            Place(stands ? OnFloor(x) : Vector3(x, 3, 0), stands ? State::IdleOnGround : State::IdleInAir);
            Grab(Pet().Position() + BELLY);
            Hold(Fairy().Position() + MIDDLE);
            Drop();
        }
        // The fairy has to be busy right after the drop, before the scene itself begins. A failed
        // assertion leaves only this function, and the calling test continues.
        ASSERT_TRUE(Fairy().IsBusy());
    }
    static bool BothAreFree() { return !Fairy().IsBusy() && Pet().Allows(PetStates::PICK_UP) && !Pet().Holder(); }
};

TEST_F(FairyScenesTest, FairyCastsHerSpellNextToThePetOnTheFloor) {
    for (const Meeting meeting : {Meeting::FairyOnPet, Meeting::PetOnStandingFairy, Meeting::PetOnFlyingFairy}) {
        SCOPED_TRACE(NameOf(meeting));
        EnterFor("HairSpell");
        Meet(meeting);
        ASSERT_TRUE(Becomes(State::InteractWithUnicorn, 3));
        // Points from the pet to the fairy. With the pet at x = -3 and the fairy at -0.75, way.x
        // is 2.25: she stands on its right, blows to the left, and the pet is mirrored to face
        // her.
        const Vector3 way = Fairy().Position() - Pet().Position();
        EXPECT_NEAR(std::abs(way.x), APART, 0.05);
        EXPECT_NEAR(way.y, 0, 0.1);
        EXPECT_TRUE(IsOnFloor(Pet()));
        EXPECT_EQ(Playing(), way.x > 0 ? "Interactions_BlowSparklesLeft" : "Interactions_BlowSparklesRight");
        EXPECT_EQ(Pet().animController->Skeleton()->Pose().scale.x<0, way.x> 0);

        // The spell works in the middle of the scene: the hair is still unchanged when the state
        // begins, has its new colour 1.5 seconds later and keeps it after both are free.
        EXPECT_EQ(Hair(), HairColor::Default);
        Advance(1.5);
        const HairColor dyed = Hair();
        EXPECT_NE(dyed, HairColor::Default);
        ASSERT_TRUE(Within(10, BothAreFree));
        EXPECT_EQ(Pet().State(), AnimalState::Waiting);
        EXPECT_EQ(Hair(), dyed);
    }
}

TEST_F(FairyScenesTest, PetDroppedIntoAnOpenDoorIgnoresTheFairy) {
    SavedData::SetInt("Portal", int(PortalStates::SpawnCoins));
    Own(UnicornTypes::SmallBlue);
    Enter();
    // The bed serves as the counterexample: the same drop there starts a scene with the fairy,
    // while at the gate the portal takes the pet and the fairy stays free.
    for (const char* behind : {"Bed", "Gate"}) {
        // The scene started at the bed must be over before the pet and the fairy can be placed at
        // the gate.
        ASSERT_TRUE(Within(20, BothAreFree));
        const Vector3 place = Scene::FindByName(behind)->Position();
        Pet().SetState(AnimalState::Waiting);
        Pet().SetPosition(OnFloor(place.x - 4, -1));
        Place({place.x, 1.2f, 0}, State::IdleInAir);
        Grab(Pet().Position() + BELLY);
        Hold(Fairy().Position() + MIDDLE);
        Drop();
        const bool isDoor = behind == std::string_view("Gate");
        EXPECT_EQ(Pet().State() == AnimalState::JumpingIntoPortal, isDoor);
        EXPECT_EQ(Fairy().IsBusy(), !isDoor);
    }
}

TEST_F(FairyScenesTest, EverySceneOfFairyAndPetPlaysToItsEnd) {
    Own(UnicornTypes::SmallBlue);
    Enter();
    // This has to be a copy, because the loop replaces the contents of the list while it goes
    // through the scenes.
    const auto all = Repertoire();
    EXPECT_EQ(all.size(), Assets::Names("data", "FairyScenes").size());
    for (const auto& scene : all) {
        Repertoire() = {scene};
        Meet(Meeting::FairyOnPet);
        // The pet must stay held for the full 4 seconds, which catches scenes that break off
        // early. The next line allows 15 more, so a scene may last about 19 seconds in total.
        EXPECT_FALSE(Within(4, [] { return !Pet().Holder(); }));
        ASSERT_TRUE(Within(15, [] { return !Pet().Holder(); }));
        EXPECT_EQ(Pet().State(), scene->stateAfterInteraction);
        EXPECT_FALSE(Fairy().IsBusy());
    }
    EXPECT_EQ(Count("not found") + Count("does not exist"), 0);
}

TEST_F(FairyScenesTest, StepsWithMissingAnimationsEndImmediately) {
    EnterFor("Duet");
    auto& steps = Repertoire().front()->interactionSteps;
    // Both steps are empty, and the second one is set to wait for the pet's clip. As there is no
    // clip that could finish, waiting for it would hold both characters forever.
    steps.assign(2, {});
    steps.back().callbackType = InteractionCallbackType::UnicornAnim;
    Meet(Meeting::FairyOnPet);
    EXPECT_TRUE(Within(2, BothAreFree));
}

TEST_F(FairyScenesTest, PetMeetingTheFairyAtAWallStaysInsideTheRoom) {
    EnterFor("Duet");
    const Vector2 walls = FairySceneController::BetweenWalls();
    // The fairy stands right at the wall, so the pet has to take the inner side. With a wall at x
    // = -10, it would stand at -7.75.
    for (const float x : {walls.x, walls.y}) {
        Meet(Meeting::PetOnStandingFairy, x);
        ASSERT_TRUE(Becomes(State::InteractWithUnicorn, 3));
        EXPECT_NEAR(std::abs(Pet().Position().x), std::abs(x) - APART, 0.05);
        ASSERT_TRUE(Within(15, BothAreFree));
    }
}

TEST_F(FairyScenesTest, InterruptedSceneReleasesFairyAndPet) {
    // Touches a character without moving the finger, and checks that neither of them can be picked
    // up during a scene.
    const auto touch = [](Vector3 point) {
        Grab(point);
        EXPECT_FALSE(BaseRoomController::IsDraggingObject());
        Drop();
    };
    const struct {
        const char* name;
        // False means that the scene must survive the event and play to its end.
        bool endsScene;
        std::function<void()> happen;
    } INTERRUPTIONS[] = {
        {"the fairy is touched", false, [&] { touch(Fairy().Position() + MIDDLE); }},
        {"the pet is touched", false, [&] { touch(Pet().Position() + BELLY); }},
        {"food, music and another pet are offered", false,
         [] {
             EXPECT_FALSE(Fairy().CanEat() || Fairy().CanDance() || Fairy().CanInteractWithChar() || Pet().CanEat());
             // Called although the checks above refuse, since the fairy herself must ignore such
             // calls while she is busy.
             Fairy().Eat(FoodType::Default);
             Fairy().StartDancing();
         }},
        {"other code needs the pet", true, [] { Pet().Free(); }},
        {"the pet is sent walking", true, [] { Pet().SetState(AnimalState::Walking); }},
        {"the fairy is sent to another place", true, [] { Fairy().GoToDestinationOnGround(OnFloor(5)); }},
        {"the player leaves the room", true, [] { Enter(); }},
    };
    EnterFor("HairSpell");
    const auto spell = Repertoire();
    for (const Meeting meeting : {Meeting::FairyOnPet, Meeting::PetOnStandingFairy, Meeting::PetOnFlyingFairy})
        for (const bool hasBegun : {false, true})
            for (const auto& [name, endsScene, happen] : INTERRUPTIONS) {
                SCOPED_TRACE(std::string(NameOf(meeting)) +
                             (hasBegun ? ", during the scene: " : ", before the scene: ") + name);
                // Set again in each round, because the round before may have entered the room
                // anew.
                Repertoire() = spell;
                // The player stays the same through all rounds, so the hair may already be dyed
                // here. The spell therefore has to give a colour different from the current one.
                const HairColor before = Hair();
                Meet(meeting);
                if (hasBegun) Becomes(State::InteractWithUnicorn, 3);
                happen();
                // An event that ends the scene must release both almost at once, while a scene
                // that survives gets the time to finish.
                ASSERT_TRUE(Within(endsScene ? 0.1 : 15, BothAreFree));
                // A handler left behind would start the cancelled scene at the fairy's next
                // meeting.
                EXPECT_FALSE(Fairy().OnBeginInteracting.HasHandlers());
                EXPECT_TRUE(Within(3, [] { return IsWalkingOnFloor(Pet()); }));
                // Gives a spell that was not cancelled the time to show: the hair test sees the
                // new colour after the same 1.5 seconds. The hair keeps its old colour exactly
                // when the scene was ended.
                Advance(1.5);
                EXPECT_EQ(Hair() == before, endsScene);
            }
}

TEST_F(FairyScenesTest, PetDroppedOnTheDraggedFairyPlaysWithHer) {
    EnterFor("Duet");
    Pet().SetState(AnimalState::Waiting);
    Pet().SetPosition(OnFloor(-5, -1));
    Grab(Fairy().Position() + MIDDLE, 1);
    Grab(Pet().Position() + BELLY, 2);
    Hold({-3, 4, 0}, 1);
    Hold({-3, 4.4f, 0}, 2);
    // Finger 1 still holds the fairy. The scene has to take her out of the drag without waiting
    // for that finger to be lifted.
    Drop(2);
    ASSERT_TRUE(Becomes(State::InteractWithUnicorn, 4));
    EXPECT_FALSE(Fairy().IsDragging());
    EXPECT_NEAR(std::abs(Fairy().Position().x - Pet().Position().x), APART, 0.05);
    EXPECT_TRUE(Within(15, BothAreFree));
}

}  // namespace
