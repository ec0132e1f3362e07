/*
 * Drags a pet to the entrance of the body painting room and checks when the door shows, opens and
 * takes the pet. HoldPetOverDoor leaves the finger down, so each test decides when to let go with
 * Lift.
 */
#include "game/economy/UnlockConditionsManager.h"
#include "game/styling/salon/paint/BodyPaintController.h"
#include "game/world/arcade/BodyPaintEntrance.h"
#include "tests/game/world/toys/ToyRoom.h"

class BodyPaintEntranceTest : public ToyRoom {
protected:
    static BodyPaintEntrance& Door() { return *Scene::Find<BodyPaintEntrance>(); }
    static Vector3 Doorway() { return Door().Object()->Position() + Vector3(0, 2, 0); }
    // The door's movement is read from animation track 1.
    static bool IsOpen() { return Door().animations->Skeleton()->Tracks().Current(1)->Name() == "open"; }
    void HoldPetOverDoor() {
        Bring(*pet, Door());
        Press(Middle(*pet));
        Move(Doorway(), 1);
    }
};

TEST_F(BodyPaintEntranceTest, EntranceIsHiddenUntilBodyPaintingIsUnlocked) {
    EnterToPlay("none", Scenes::ArcadeRoom);
    HoldPetOverDoor();
    Lift(Doorway());
    EXPECT_FALSE(Door().visibilityObject->IsShown());
    EXPECT_FALSE(Door().Animal());
    // Sends the unlock event directly, so the entrance has to appear without reloading the room.
    UnlockConditionsManager::OnConditionChanged()(UnlockCondition::BodyPainting, true);
    EXPECT_TRUE(Door().visibilityObject->IsShown());
}

TEST_F(BodyPaintEntranceTest, EntranceTakesOnlyOnePetAtATime) {
    Own(UnicornTypes::PegasieGinger);
    EnterToPlay("none", Scenes::ArcadeRoom);
    const UnicornTypes first = pet->Type();
    HoldPetOverDoor();
    EXPECT_TRUE(IsOpen());
    // Moving the held pet 4 units left and 3 down has to close the door again.
    Move(Doorway() - Vector3(4, 3, 0), 1);
    EXPECT_FALSE(IsOpen());
    Move(Doorway(), 1);
    Lift(Doorway());
    // A second pet tries to enter while the first is on its way. The last check shows that the
    // first one arrives.
    Door().BeginTransition(*Spawn(UnicornTypes::TallEmo));

    ASSERT_TRUE(Within(4, [] { return Scene::Find<BodyPaintController>(); }));
    Advance(0.1);
    EXPECT_EQ(Scene::Find<BodyPaintController>()->CurrentUnicorn()->unicornSkin->CurrentUnicornType(), first);
}
