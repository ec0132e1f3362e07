/*
 * Checks how a door keeps its lock and which pets it lets through. Doors are built in code with a
 * chosen target room, and their state is read back through a second door to the same room or from
 * the saved data. The tests with a pet use a door that counts passages instead of changing the
 * scene.
 */
#include "game/world/RoomEntrance.h"

#include "tests/game/FurnishedRoom.h"

class RoomEntranceTest : public FurnishedRoom {
protected:
    // A door that only counts the pets that pass through it. A real door would open the other room.
    class Door : public RoomEntrance {
    public:
        AUTHORED(RoomEntrance)
        int passed = 0;
        void FinishTransition() override { passed++; }
    };

    static Door& DoorTo(RoomType room, bool unlockedByDefault = false) {
        SceneObject* object = SceneObject::Make("Door");
        // The door stays hidden until its fields are set, so it is first shown with its room and
        // default lock in place.
        object->Hide();
        Door* door = object->Add<Door>();
        door->targetRoom = room;
        door->unlockedByDefault = unlockedByDefault;
        door->feedback = object->Add<HoverFeedback>();
        object->Show();
        return *door;
    }
};

TEST_F(RoomEntranceTest, EachDoorSavesItsOwnState) {
    EXPECT_TRUE(DoorTo(RoomType::Naming, true).IsUnlocked());
    // SetUnlocked changes this one door and saves nothing, so the next door to the same room is
    // still locked. Unlock also saves the state.
    DoorTo(RoomType::Naming).SetUnlocked(true);
    EXPECT_FALSE(DoorTo(RoomType::Naming).IsUnlocked());
    DoorTo(RoomType::Naming).Unlock();
    EXPECT_EQ(SavedData::GetInt("NamingEntranceUnlocked"), 1);
    EXPECT_TRUE(DoorTo(RoomType::Naming).IsUnlocked());
    EXPECT_FALSE(DoorTo(RoomType::BodyPaint).IsUnlocked());
}

TEST_F(RoomEntranceTest, OnlyAnUnlockedDoorLetsAPetThrough) {
    Own(UnicornTypes::SmallBlue);
    Enter();
    BaseAnimalBehaviour& pet = *AnimalController::Animals().front();
    Door& nowhere = DoorTo(RoomType::Undefined, true);
    nowhere.BeginTransition(pet);
    EXPECT_FALSE(nowhere.Animal() || pet.IsDying());

    Door& door = DoorTo(RoomType::Basketball);
    EXPECT_FALSE(door.TakeDropped(pet, *door.Object()));
    door.Unlock();
    // The second drop is accepted as well, but the pet must pass only once.
    for (int drop = 0; drop < 2; drop++) EXPECT_TRUE(door.TakeDropped(pet, *door.Object()));
    EXPECT_EQ(door.passed, 1);
}
