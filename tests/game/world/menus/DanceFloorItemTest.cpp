// The dance floor in the main room, which the player receives in a gift box.
#include "game/world/World.h"
#include "game/world/menus/DanceFloorItem.h"
#include "tests/game/world/menus/MenuRoom.h"

// Follows the gift box with the dance floor from the moment a certain pet grows up until the box
// is opened, and checks that it comes once, whatever happens to the camera or the room meanwhile.
// Raise changes the pet's stage and updates the unlock conditions: an adult brings the box, and
// going back to an egg takes the box or the floor away. The tests share the saved state between
// visits, so entering the room again shows what has been kept.
class DanceFloorItemTest : public MenuRoom {
protected:
    static DanceFloorItem& Place() { return *Scene::Find<DanceFloorItem>(); }
    static std::vector<Giftbox*> Boxes(GiftboxType type = GiftboxType::DanceFloor) {
        std::vector<Giftbox*> boxes = Scene::FindAll<Giftbox>();
        std::erase_if(boxes, [&](const Giftbox* box) { return box->Data().type != type; });
        return boxes;
    }
    static float CameraX() { return Camera::Main()->Object()->Position().x; }
};

TEST_F(DanceFloorItemTest, CameraShowsTheNewGiftBoxAndReturnsToThePetThatHasGrownUp) {
    EnterWith({UnicornTypes::SmallBlue});
    World::Instance()->SetCameraX(3, true);
    Raise(UnicornTypes::TallFiery);
    // Nothing may happen yet: the camera rests, and the dance floor counts as unlocked only once
    // its box is there.
    Advance(2.4);
    EXPECT_EQ(CameraX(), 3);
    EXPECT_TRUE(Boxes().empty());
    EXPECT_FALSE(PlayerDataManager::IsDanceFloorUnlocked());
    ASSERT_TRUE(Within(5, [] { return !Boxes().empty(); }));
    EXPECT_TRUE(World::ObjectIsInCameraView(*Boxes()[0]->Object()));
    EXPECT_TRUE(PlayerDataManager::IsDanceFloorUnlocked());
    EXPECT_TRUE(Within(6, [] { return std::abs(CameraX() - 3) < 0.01f; }));
    // Input has to be enabled again after the camera's trip, or the player could no longer touch
    // anything.
    EXPECT_TRUE(Within(2, [] { return InputManager::IsInputEnabled(); }));
}

TEST_F(DanceFloorItemTest, GiftBoxAppearsEvenIfTheCameraFollowsAnotherPet) {
    EnterWith({UnicornTypes::SmallBlue});
    // The camera still rests 2.4 seconds after the pet has grown up, as the test above shows, so 1
    // second is before the move and 3 seconds is after its start.
    for (const double start : {1, 3}) {  // before and while the camera moves to the dance floor's place
        SCOPED_TRACE(start);
        Raise(UnicornTypes::TallFiery);
        Advance(start);
        // Takes the camera away from the trip to the gift box. The box and the return of input
        // must not depend on the camera's arrival.
        CameraMovement::FollowObject(AnimalController::Animals().at(0)->Object(), 1.3f, 1, 0.1f);
        EXPECT_TRUE(Within(10, InputManager::IsInputEnabled));
        EXPECT_EQ(Boxes().size(), 1u);
        // Locks the dance floor again, so that the next round starts without a box.
        Raise(UnicornTypes::TallFiery, AnimalLifeTypes::Egg);
    }
}

TEST_F(DanceFloorItemTest, GiftBoxWithTheDanceFloorAppearsOnce) {
    EnterWith({UnicornTypes::SmallBlue});
    EXPECT_TRUE(Boxes().empty());
    Raise(UnicornTypes::TallFiery);
    Enter();  // the player has left before the box appeared
    ASSERT_EQ(Boxes().size(), 1u);
    EXPECT_TRUE(World::ObjectIsInCameraView(*Boxes()[0]->Object()));
    Enter();
    ASSERT_EQ(Boxes().size(), 1u);

    // Without a prefab there is no floor to give, so touching the box must not use it up.
    Place().danceFloorPrefab = nullptr;
    Boxes()[0]->OnTouch({});
    ASSERT_EQ(Boxes().size(), 1u);
    Place().danceFloorPrefab = SceneObject::Make("Floor");
    Boxes()[0]->OnTouch({});
    EXPECT_TRUE(Boxes().empty());
    ASSERT_TRUE(Place().DanceFloor());
    // The floor lies to the left, at a negative x, and the room has to reach beyond it: a floor at
    // -12 needs more than 12 on that side.
    EXPECT_GT(BaseRoomController::RoomWidthLeft(), -Place().DanceFloor()->Position().x);

    // Once unpacked, the floor is hidden and shown again with the pet's stage, and no second box
    // appears for it.
    Raise(UnicornTypes::TallFiery, AnimalLifeTypes::Egg);
    EXPECT_FALSE(Place().DanceFloor()->IsShown());
    Raise(UnicornTypes::TallFiery);
    EXPECT_TRUE(Place().DanceFloor()->IsShown());
    Enter();
    EXPECT_TRUE(Boxes().empty());
}

TEST_F(DanceFloorItemTest, LockingTheDanceFloorAgainRemovesItsGiftBoxButNoOtherBox) {
    EnterWith({UnicornTypes::SmallBlue});
    World::Instance()->CreateGift(GiftboxType::Coins);
    const auto hasBox = [] { return Boxes().size() == 1; };
    Raise(UnicornTypes::TallFiery);
    ASSERT_TRUE(Within(8, hasBox));
    Raise(UnicornTypes::TallFiery, AnimalLifeTypes::Egg);
    EXPECT_TRUE(Boxes().empty());
    // The box has to leave the saved list as well, where the one with coins remains.
    EXPECT_EQ(GiftList::Load().list.size(), 1u);
    Boxes(GiftboxType::Coins).at(0)->OnTouch({});
    EXPECT_TRUE(GiftList::Load().list.empty()) << "the box with coins can't be opened";
    Advance(8);
    // Locking must also reset the gift, so that growing up a second time brings a new box.
    Raise(UnicornTypes::TallFiery);
    EXPECT_TRUE(Within(8, hasBox));
}
