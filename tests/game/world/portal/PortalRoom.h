// Base class for tests of the portal: the real main room with one grown pet.
#pragma once

#include "game/core/popups/PopupsManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/world/World.h"
#include "game/world/portal/PortalController.h"
#include "tests/game/FurnishedRoom.h"

// Prepares the save for the portal tests and offers ways to restart the game, tap and scroll. The
// constructor gives the pet but does not enter the room, so a test can change the save first and
// then call Enter.
class PortalRoom : public FurnishedRoom {
protected:
    using Player = PlayerDataManager;
    static constexpr UnicornTypes PET = UnicornTypes::SmallBlue, EGG = UnicornTypes::TallRetro;

    PortalRoom() { Own(PET); }

    static PortalController& Portal() { return *Scene::Find<PortalController>(); }
    static TunesBar& Bar() { return *World::UiManager()->tunesBar; }
    static float CameraX() { return Camera::Main()->Object()->Position().x; }

    void KillAndComeBack() {
        Kill();
        Screen::SetSize(1280, 720);
        Enter();
    }

    static void TapPixel(Vector2 pixel) {
        Touches::Press(1, pixel);
        // Time advances by zero so that the press and the lift are handled in separate steps.
        Advance(0);
        Touches::Lift(1, pixel);
        Advance(0);
    }
    static void Click(const Component& button) { TapPixel(button.Object()->Position()); }
    // Moves the camera to an object in the room and taps the object.
    static void Tap(const Component& thing, float height = 0) {
        CameraMovement::SetPosition(thing.Object()->Position().x, true);
        TapPixel(Camera::Main()->ToScreen(thing.Object()->Position() + Vector3(0, height, 0)));
    }
    static bool CanScroll() {
        // Drags away from the nearer end of the room. With the camera at x = 10 the finger moves
        // right, and at x = 0 it moves left; otherwise a camera at the end could not move and
        // would look locked.
        const float before = CameraX(), way = before > 5 ? 200 : -200;
        Touches::Press(1, {640, 710});
        Advance(0.05);
        Touches::Move(1, {640 + way, 710});
        Advance(0.05);
        Touches::Lift(1, {640 + way, 710});
        Advance(0.05);
        return std::abs(CameraX() - before) > 1;
    }
};
