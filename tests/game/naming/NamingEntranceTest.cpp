/*
 * Tests the way from the arcade room through a door into the naming scene and back. The central
 * step is DropOnDoor, which scrolls to the door, holds the pet in front of it and reports whether
 * something in the room accepted the drop. The tests then wait for the scene change, or interrupt
 * it, and check that the door is ready for the next pet.
 */
#include "game/economy/UnlockConditionsManager.h"
#include "game/naming/NamingEntrance.h"
#include "tests/game/naming/NamingRun.h"

class NamingEntranceTest : public NamingRun {
protected:
    static NamingEntrance& Door() { return *Scene::Find<NamingEntrance>(); }
    static bool DropOnDoor(UnicornTypes type) {
        CameraMovement::SetPosition(Door().Object()->Position().x, true);
        Pet(type).SetPosition(Door().Object()->Position() + Vector3(0, 1, -4));
        return RoomThings::OfferDrop(Pet(type), Pet(type).Position(), {});
    }
};

TEST_F(NamingEntranceTest, EntranceAppearsWithTheFourthPet) {
    BeARegular();
    EnterArcade();
    EXPECT_FALSE(DropOnDoor(SmallBlue));
    Own(TallEmo);
    // The fourth pet arrives while the room is already open, so the conditions are evaluated again
    // before the door is expected to accept anyone.
    UnlockConditionsManager::UpdateAllConditionStates();
    ASSERT_TRUE(DropOnDoor(TallRetro));
    // A second pet dropped during the first one's entry must not take its place, so the scene
    // still opens for TallRetro.
    DropOnDoor(SmallChonky);
    ASSERT_TRUE(ComesTo(Scenes::Naming));
    Advance(1);
    EXPECT_EQ(Game().CurrentUnicorn(), TallRetro);

    Tap("Hud/Back");
    ASSERT_TRUE(ComesTo(Scenes::ArcadeRoom));
    Advance(0.1);
    const float doorX = Door().Object()->Position().x;
    EXPECT_NEAR(Camera::Main()->Object()->Position().x, doorX, 0.5);
    EXPECT_NEAR(Pet(TallRetro).Position().x, doorX, 0.1);
    EXPECT_TRUE(Within(3, [] { return IsWalkingOnFloor(Pet(TallRetro)); }));
    Advance(0.6);
    EXPECT_TRUE(DropOnDoor(SmallBlue) && ComesTo(Scenes::Naming));
}

TEST_F(NamingEntranceTest, AnotherPetCanEnterTheNamingRoomIfTheFirstPetsEntryIsInterrupted) {
    BeARegular();
    Own(TallEmo);
    EnterArcade();
    ASSERT_TRUE(DropOnDoor(TallEmo));
    Advance(0.2);
    Pet(TallEmo).Free();
    EXPECT_FALSE(ComesTo(Scenes::Naming, 2.5));
    // After the interrupted entry no pet is left to bring out, and the door must not stay occupied
    // either.
    EXPECT_FALSE(Door().TryExitNaming());
    EXPECT_TRUE(DropOnDoor(SmallBlue) && ComesTo(Scenes::Naming));
}

TEST_F(NamingEntranceTest, SwipeThatBeginsOnADoorScrollsTheRoom) {
    BeARegular();
    Own(TallEmo);
    EnterArcade();
    UnlockConditionsManager::OnConditionChanged()(UnlockCondition::BodyPainting, true);
    for (const char* name : {"NamingDoor", "BodyPaintDoor"}) {
        const Vector3 door = Scene::FindByName(name)->Position();
        CameraMovement::SetPosition(door.x, true);
        Advance(0.1);
        const float before = Camera::Main()->Object()->Position().x;
        // The finger moves away from the middle of the room, so that a view dragged along with it
        // heads for the middle, where it has space to scroll.
        const Vector2 from = PixelOf(door + Vector3(0, 3, 0)), to = from + Vector2(door.x > 0 ? 200 : -200, 0);
        Touches::Press(0, from);
        Advance(0.05);
        Touches::Move(0, to);
        Advance(0.2);
        Touches::Lift(0, to);
        Advance(1);
        EXPECT_GT(std::abs(Camera::Main()->Object()->Position().x - before), 1) << name;
    }
}
