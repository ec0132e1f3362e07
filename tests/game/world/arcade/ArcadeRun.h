// Base class for tests of the main room and the arcade room, with the lift between them.
#pragma once

#include "engine/app/App.h"
#include "game/world/arcade/ArcadeRoomEntrance.h"
#include "game/world/arcade/BackstageRoomController.h"
#include "tests/game/FurnishedRoom.h"

class ArcadeRun : public FurnishedRoom {
protected:
    using enum UnicornTypes;

    static void OwnAll(std::initializer_list<UnicornTypes> types) {
        for (const UnicornTypes type : types) Own(type);
    }
    // Saves a game in which the lift is open and the tutorial in the arcade room is over.
    static void BeARegular() {
        OwnAll({SmallBlue, SmallChonky, TallRetro});
        RoomEntrance::UnlockEntrance(RoomType::Arcade);
        SavedData::SetInt("BackstageVisited", 1);
    }
    static void EnterArcade() {
        Scene::Load(Scenes::ArcadeRoom);
        Advance(1.1);
    }
    static bool ComesTo(Scenes scene, double seconds = 6) {
        return Within(seconds, [scene] { return Scene::ActiveNumber() == int(scene); });
    }

    static Lift& TheLift() { return *Scene::Find<Lift>(); }
    static BaseAnimalBehaviour& Pet(UnicornTypes type) { return *AnimalController::FindAnimalByType(type); }

    static void TapAt(Vector2 pixel) {
        Touches::Press(0, pixel);
        Advance(0.05);
        Touches::Lift(0, pixel);
        Advance(0.05);
    }
    static Vector2 PixelOf(Vector3 place) { return Vector2(Camera::Main()->ToScreen(place)); }
    static Vector2 LookAtLift() {
        CameraMovement::SetPosition(TheLift().Object()->Position().x, true);
        // Return a point above the heads of pets in front of the lift, so that a tap hits the lift.
        return PixelOf(TheLift().Object()->Position() + Vector3(0, 3, 0));
    }
    // Waits until neither a pet nor the fairy girl is in front of the lift, because they would receive the touch.
    static Vector2 FreeSpotOnLift() {
        EXPECT_TRUE(Within(15, [] { return Pointers::Under(LookAtLift()) == TheLift().Object(); }));
        return LookAtLift();
    }
    static void DropOnLift(UnicornTypes type) {
        LookAtLift();
        Pet(type).SetPosition(TheLift().Object()->Position() + Vector3(0, 1, -4));
        ASSERT_TRUE(RoomThings::OfferDrop(Pet(type), Pet(type).Position(), {}));
    }
};
