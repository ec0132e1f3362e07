// Base class for tests with the fairy girl in the main room.
#pragma once

#include "game/world/fairy/CharacterInteractionManager.h"
#include "game/world/fairy/FairySceneController.h"
#include "tests/game/FurnishedRoom.h"

class FairyRoom : public FurnishedRoom {
protected:
    using State = FairyGirlState;
    static constexpr Vector3 MIDDLE{0, 1.2f, 0};  // from the fairy's feet to her middle

    static FairyGirlBehaviour& Fairy() { return *Scene::Find<FairyGirlBehaviour>(); }
    static FairyGirlHome& Island() { return *FairyGirlHome::GetInstance(FairyGirlHouseTypes::FairyGirlHouseMain); }
    static bool Is(State state) { return Fairy().CurrentState() == state; }
    static bool Becomes(State state, double seconds = 10) {
        return Within(seconds, [state] { return Is(state); });
    }
    static std::string Playing() { return Fairy().Animations().Skeleton()->Tracks().Current(0)->Name(); }
    static Vector3 OnFloor(float x, float z = 0) { return {x, RoomRestrictions::GetYFromZ(z), z}; }

    // Puts the fairy at this position, as if she had just come to rest there in this state.
    static void Place(Vector3 position, State state) {
        FairyGirlSave::Save({position, state});
        Fairy().LoadData();
        CameraMovement::SetPosition(position.x, true);
    }

    static Vector2 Pixel(Vector3 point) { return Vector2(Camera::Main()->ToScreen(point)); }
    static void Grab(Vector3 point, int finger = 1) {
        Touches::Press(finger, Pixel(point));
        Advance(0.05);
    }
    static void Hold(Vector3 point, int finger = 1) {
        Touches::Move(finger, Pixel(point));
        Advance(0.5);
    }
    static void Drop(int finger = 1) {
        Touches::Lift(finger, Touches::All().back().position);
        Advance(0.04);
    }
    // Carries the fairy until her middle is at this point.
    static void CarryTo(Vector3 point) {
        Grab(Fairy().Position() + MIDDLE);
        ASSERT_TRUE(Is(State::Dragging));
        Hold(point);
        Drop();
    }
};
