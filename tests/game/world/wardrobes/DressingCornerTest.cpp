/*
 * Follows the present in the dressing corner from its locks to the wardrobe that comes out of it,
 * and then the ways into that wardrobe. GrowUp adds an owned pet and lets the gift controller
 * react, which removes a lock and may lead the camera there while touch input is off. EnterCorner
 * listens to the input state, so tests can wait on fingersCount for the end of such a scene. Tests
 * of the wardrobe itself set DressUpSpawned before they enter, so that it already stands in the
 * room.
 */
#include "game/pets/AnimalSelection.h"
#include "game/world/fairy/FairyGirlBehaviour.h"
#include "game/world/wardrobes/DressUpGiftController.h"
#include "game/world/wardrobes/WardrobeToy.h"
#include "tests/game/world/toys/ToyRoom.h"

// Simulates an object that controls the camera, such as the portal while its lock opens.
class CameraHolder : public Component, public IRoomThing {
public:
    AUTHORED(Component)
    ThingKind Kind() const override { return ThingKind::Portal; }
    bool HoldsCamera() const override { return true; }
};

class DressingCornerTest : public ToyRoom {
protected:
    void EnterCorner() {
        // "none" is not meant to match a toy, so no toy places are unlocked.
        EnterToPlay("none");
        InputManager::OnInputStateChanged->Add([this](bool isOn) { fingersCount = isOn; });
    }
    // The pet must be owned before the controller counts the pets.
    static void GrowUp(UnicornTypes type) {
        Own(type);
        Scene::Find<DressUpGiftController>()->TryUnlockDressUp();
    }
    static DressUpBox& Box() { return *Scene::Find<DressUpGiftController>()->dressUpBox; }
    static void TapBox() { Tap(Box().Object()->Position() + Vector3(0, 2.6f, 0)); }
    static int LocksSeen() {
        Figure& figure = *Box().anim->Skeleton();
        return int(std::ranges::count_if(std::array{"lock1", "lock2", "lock3"}, [&](const char* lock) {
            const int slot = figure.Data().Slot(lock);
            // A lock that is still shown but has faded to alpha 0 counts as gone.
            return figure.Pose().Shown(slot) && figure.Pose().SlotColor(slot).a > 0;
        }));
    }

    // Keeps its value until the input state changes, so it starts as true.
    bool fingersCount = true;
};

TEST_F(DressingCornerTest, EachGrownPetRemovesOneLockFromThePresent) {
    EnterCorner();
    // The pet from EnterToPlay has already removed one of the three locks.
    EXPECT_EQ(LocksSeen(), 2);
    CameraMovement::SetPosition(-8, true);
    GrowUp(UnicornTypes::SmallChonky);
    EXPECT_FALSE(fingersCount);
    Advance(2.4);
    EXPECT_EQ(Camera::Main()->Object()->Position().x, -8) << "the camera must first show the pet that has grown up";
    EXPECT_TRUE(Within(4.7, [&] { return fingersCount; }))
        << "input is off too long, although the camera has only a short way to go";
    EXPECT_EQ(LocksSeen(), 1);
    EXPECT_NEAR(Camera::Main()->Object()->Position().x, -8, 0.01) << "the camera has not returned to its old place";
    Advance(0.1);
    // One lock is left, so a tap must not open the present yet.
    TapBox();
    EXPECT_FALSE(PlayerDataManager::DressUpSpawned());

    GrowUp(UnicornTypes::SmallMint);
    Advance(7.5);
    EXPECT_EQ(LocksSeen(), 0);
    // No lock is left to remove, so this pet must not start a camera ride or turn input off.
    GrowUp(UnicornTypes::SmallPinky);
    EXPECT_TRUE(fingersCount);
    TapBox();
    EXPECT_TRUE(Scene::Find<DressUpToy>());

    ComeBackAfter(10);
    Enter();
    // Loading the thing once more must not create a second wardrobe or bring the present back.
    RoomThings::LoadAgain(ThingKind::DressUp);
    EXPECT_FALSE(Box().Object()->IsShown());
    EXPECT_EQ(Scene::FindAll<DressUpToy>().size(), 1u);
}

TEST_F(DressingCornerTest, TouchInputReturnsAfterTwoUnlockAnimationsInQuickSuccession) {
    EnterCorner();
    CameraMovement::SetPosition(-10, true);
    GrowUp(UnicornTypes::SmallChonky);
    Advance(5);
    // The second pet grows up only 5 seconds after the first. Input must still come back and the
    // camera must stop following.
    GrowUp(UnicornTypes::SmallMint);
    ASSERT_TRUE(Within(8.5, [&] { return fingersCount; }));
    EXPECT_EQ(LocksSeen(), 0);
    EXPECT_FALSE(CameraMovement::IsFollowing());
    Advance(0.1);
    TapBox();
    EXPECT_TRUE(PlayerDataManager::DressUpSpawned());
}

TEST_F(DressingCornerTest, WardrobeLockOpensEvenWhileTheCameraShowsAnotherPlace) {
    EnterCorner();
    // With the camera held by this object, the lock opens at once, without a camera ride and with
    // input left on.
    SceneObject::Make("Holder")->Add<CameraHolder>();
    GrowUp(UnicornTypes::SmallChonky);
    Advance(0.1);
    EXPECT_TRUE(fingersCount);
    EXPECT_FALSE(CameraMovement::IsFollowing());
    EXPECT_EQ(LocksSeen(), 1);
}

TEST_F(DressingCornerTest, FairyGirlCanBeCarriedIntoTheWardrobe) {
    PlayerDataManager::DressUpSpawned.Set(true);
    EnterCorner();
    const SceneObject& fairy = *Scene::Find<FairyGirlBehaviour>()->Object();
    const Vector3 door = Scene::Find<DressUpToy>()->Object()->Position() + Vector3(0, 1.8f, 0);
    Press(fairy.Position() + Vector3(0, 1, 0));
    // The camera moves while the finger is down. This must happen before Move, which converts the
    // door's position to the screen with the camera's current place.
    CameraMovement::SetPosition(door.x, true);
    Move(door, 1);
    Lift(door);
    ASSERT_TRUE(Within(3, [] { return Scene::ActiveName() == "DressUp"; }));
    // The fairy is not a pet, so no animal may be selected for the dressing scene.
    EXPECT_FALSE(AnimalSelection::TryGetSelectedAnimal());
}

TEST_F(DressingCornerTest, TakingThePetOutOfTheWardrobeCancelsDressingUp) {
    PlayerDataManager::DressUpSpawned.Set(true);
    EnterCorner();
    DressUpToy& wardrobe = *Scene::Find<DressUpToy>();
    const float size = pet->Object()->LocalScale().x;
    // The pet is taken out at an early and at a late moment. Each time, input, camera and the
    // pet's size must be as before, and the scene must not change after all.
    for (const double takenAfter : {0.3, 1.5}) {
        Bring(*pet, wardrobe);
        ASSERT_TRUE(wardrobe.EquipToy(pet));
        Advance(takenAfter);
        EXPECT_FALSE(fingersCount || CameraMovement::Instance()->IsOn());
        pet->Free();
        Advance(2);
        ASSERT_EQ(Scene::ActiveName(), "Room");
        EXPECT_TRUE(fingersCount && CameraMovement::Instance()->IsOn());
        EXPECT_EQ(pet->Object()->LocalScale().x, size);
    }

    ASSERT_TRUE(Seat(*pet, wardrobe));
    ASSERT_TRUE(Within(2, [] { return Scene::ActiveName() == "DressUp"; }));
    EXPECT_EQ(AnimalSelection::TryGetSelectedAnimal()->selectedUnicornType, UnicornTypes::SmallBlue);
}
