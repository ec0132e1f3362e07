// The dance floor in the main room, which the player receives in a gift box.
#include "game/world/World.h"
#include "game/world/menus/DanceFloorItem.h"
#include "tests/game/world/menus/MenuRoom.h"

class DanceFloorItemTest : public MenuRoom {
protected:
    static DanceFloorItem& Place() { return *Scene::Find<DanceFloorItem>(); }
    static std::vector<Giftbox*> Boxes(GiftboxType type = GiftboxType::DanceFloor) {
        std::vector<Giftbox*> boxes = Scene::FindAll<Giftbox>();
        std::erase_if(boxes, [&](const Giftbox* box) { return box->Data().type != type; });
        return boxes;
    }
};

TEST_F(DanceFloorItemTest, GiftBoxWithTheDanceFloorAppearsOnce) {
    EnterWith({UnicornTypes::SmallBlue});
    EXPECT_TRUE(Boxes().empty());
    Raise(UnicornTypes::TallFiery);
    ASSERT_EQ(Boxes().size(), 1u);
    EXPECT_TRUE(World::ObjectIsInCameraView(*Boxes()[0]->Object()));
    Enter();
    ASSERT_EQ(Boxes().size(), 1u);

    Place().danceFloorPrefab = nullptr;
    Boxes()[0]->OnTouch({});
    ASSERT_EQ(Boxes().size(), 1u);
    Place().danceFloorPrefab = SceneObject::Make("Floor");
    Boxes()[0]->OnTouch({});
    EXPECT_TRUE(Boxes().empty());
    ASSERT_TRUE(Place().DanceFloor());
    EXPECT_GT(BaseRoomController::RoomWidthLeft(), -Place().DanceFloor()->Position().x);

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
    Raise(UnicornTypes::TallFiery);
    Raise(UnicornTypes::TallFiery, AnimalLifeTypes::Egg);
    EXPECT_TRUE(Boxes().empty());
    EXPECT_EQ(GiftList::Load().list.size(), 1u);
    Boxes(GiftboxType::Coins).at(0)->OnTouch({});
    EXPECT_TRUE(GiftList::Load().list.empty()) << "the box with coins can't be opened";
    Raise(UnicornTypes::TallFiery);
    EXPECT_EQ(Boxes().size(), 1u);
}
