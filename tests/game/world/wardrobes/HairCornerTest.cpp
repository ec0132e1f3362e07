/*
 * Follows the second present, which opens for one particular pet instead of a number of pets.
 * GrowUp spawns a pet, reports the condition, which is true only for TallLocks, and tells the gift
 * controller. That pet then walks to the present while the camera is held, and a tap on the
 * unlocked present brings out the hair coloring toy. The tests also cover a tap that comes too
 * early and a visit that ends during the scene.
 */
#include "game/core/popups/PopupsManager.h"
#include "game/world/wardrobes/HairColoringGiftController.h"
#include "game/world/wardrobes/WardrobeToy.h"
#include "tests/game/world/toys/ToyRoom.h"

class HairCornerTest : public ToyRoom {
protected:
    static HairColoringBox& Box() { return *Scene::Find<HairColoringGiftController>()->hairColoringBox; }
    static void TapBox() {
        // A tap is sent to a place on the screen, so the present must be in view first.
        CameraMovement::SetPosition(Box().Object()->Position().x, true);
        Advance(0.1);
        Tap(Box().Object()->Position() + Vector3(0, 2.6f, 0));
    }
    // Adds a grown pet and sends the same notifications as the game, in the same order.
    static BaseAnimalBehaviour& GrowUp(UnicornTypes type) {
        BaseAnimalBehaviour& grown = *Spawn(type);
        Own(type);
        UnlockConditionsManager::OnConditionChanged()(UnlockCondition::HairColoring, type == UnicornTypes::TallLocks);
        Scene::Find<HairColoringGiftController>()->OnPetGrownUp(grown);
        return grown;
    }
};

TEST_F(HairCornerTest, PetThatHasTheKeyWalksToThePresentAndOpensIt) {
    EnterToPlay("none");
    GrowUp(UnicornTypes::TallEmo);
    // A grown pet without the key leaves the present locked.
    EXPECT_FALSE(Box().AllLocksUnlocked());

    const BaseAnimalBehaviour& key = GrowUp(UnicornTypes::TallLocks);
    EXPECT_TRUE(RoomThings::HoldCamera());
    Advance(2.6);  // first, the camera shows the pet that has grown up
    EXPECT_TRUE(key.animController->Skeleton()->Tracks().Current(0)->Name().starts_with("walk"));
    ASSERT_TRUE(Within(8, [] { return Box().keyPopup->IsShown(); }));
    EXPECT_NEAR(key.Position().x, Box().Object()->Position().x - 2.5f, 0.1);
    // The present is tapped only after the scene has released the camera.
    ASSERT_TRUE(Within(6, [] { return !RoomThings::HoldCamera(); }));
    TapBox();
    EXPECT_TRUE(Within(2, [] { return Scene::Find<HairColoringToy>(); }));

    ComeBackAfter(10);
    Enter();
    // Loading the thing again must find the opened state: the present stays hidden and there is
    // still just one toy.
    RoomThings::LoadAgain(ThingKind::HairColoring);
    EXPECT_FALSE(Box().Object()->IsShown());
    EXPECT_EQ(Scene::FindAll<HairColoringToy>().size(), 1u);
}

TEST_F(HairCornerTest, TappingTheLockedPresentOpensAPopup) {
    EnterToPlay("none");
    TapBox();
    Advance(1);
    EXPECT_TRUE(PopupsManager::HasActivePopup());
    EXPECT_FALSE(PlayerDataManager::HairColoringSpawned());
}

TEST_F(HairCornerTest, InterruptedUnlockingIsCompleteAtTheNextVisit) {
    EnterToPlay("none");
    GrowUp(UnicornTypes::TallLocks);
    // One second is too short for the scene, which still shows the grown pet at this point. The
    // next visit must not repeat it, yet a tap must open the present.
    Advance(1);
    Enter();
    EXPECT_FALSE(RoomThings::HoldCamera());
    TapBox();
    EXPECT_TRUE(Within(2, PlayerDataManager::HairColoringSpawned));
}
