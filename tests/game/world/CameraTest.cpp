// The room's camera: what it follows, where it stops, and that the player can always scroll afterwards.
#include "engine/draw/Screen.h"
#include "game/world/CameraMovement.h"
#include "tests/TestRun.h"

// Builds a small room with a camera and a pet, without the game's own scenes. Watch checks the
// rules that hold during any movement, and ExpectScrolling checks that the player has control
// again afterwards.
class CameraTest : public TestRun {
protected:
    CameraTest() {
        Screen::SetSize(1600, 1000);  // the camera sees 8 units to each side, and 5 up and down
        // The room reaches from -18 to 17 and from -5 to 6. A view of 16 by 10 units fits into it
        // while the camera's x is between -10 and 9 and its y between 0 and 1. The pet at y = -2
        // is lower than the camera can go without zooming in.
        Scene::Build(R"({"objects": [
            {"name": "Camera", "tags": ["MainCamera"], "at": [0, 0.5, -20], "Camera": {"halfHeight": 5}, "CameraMovement": {
                "cameraToMove": ".", "roomLowestPoint": "Low", "roomHighestPoint": "High",
                "roomLeftPoint": "Left", "roomRightPoint": "Right"}},
            {"name": "Low", "at": [0, -5]}, {"name": "High", "at": [0, 6]},
            {"name": "Left", "at": [-18, 0]}, {"name": "Right", "at": [17, 0]}, {"name": "Pet", "at": [3, -2]}]})");
        pet = Scene::FindByName("Pet");
        Advance(0.1);
    }

    static CameraMovement& Mover() { return *CameraMovement::Instance(); }
    static Vector3 Place() { return Mover().Object()->Position(); }
    static float Size() { return Mover().cameraToMove->halfHeight; }
    SceneObject* pet = nullptr;

    // Runs frames for this many seconds, and checks that the window shows only the room and that the camera doesn't
    // jump.
    static void Watch(double seconds) {
        for (; seconds > 0; seconds -= 1 / 60.0) {
            const Vector3 before = Place();
            Advance(0);
            EXPECT_GE(Place().x - Mover().CamHalfWidth(), -18.01f);
            EXPECT_LE(Place().x + Mover().CamHalfWidth(), 17.01f);
            EXPECT_GE(Place().y - Size(), -5.01f);
            EXPECT_LE(Place().y + Size(), 6.01f);
            // This ends only Watch and not the test that called it, which saves a report for each
            // remaining frame after a jump.
            ASSERT_LT(glm::distance(Place(), before), 1.5f);
        }
    }
    static void ExpectScrolling() {
        CameraMovement::SetPosition(0, true);
        const auto finger = std::make_shared<VemraTouch>(Vector2(800, 500), Mover().cameraToMove.Get());
        Mover().BeginDragging(finger);
        Advance(0.05);
        finger->touch.position.x = 600;
        finger->UpdatePos();
        Advance(0.05);
        // The window's 1000 pixels show twice Size units, so one pixel is Size / 500 units.
        // Dragging 200 pixels to the left moves the camera 2 units to the right at size 5, and 1
        // unit at size 2.5. Size is read at this moment, so the check also works during a zoom.
        EXPECT_NEAR(Place().x, 200 * Size() / 500, 0.01f) << "the floor has not stayed under the finger";
        finger->touch.phase = TouchPhase::Ended;
        Advance(0.05);
        EXPECT_FALSE(Mover().IsDragging());
    }
};

TEST_F(CameraTest, WiderWindowShowsNothingOutsideTheRoom) {
    // The camera is first sent to the right wall, where it stops at 17 - 8 = 9. The wider window
    // shows 12 units to each side, so the camera has to move back to 5.
    CameraMovement::SetPosition(100, true);
    Screen::SetSize(2400, 1000);
    Advance(0);
    EXPECT_FLOAT_EQ(Place().x, 17 - 12);
}

TEST_F(CameraTest, CameraStaysInTheRoom) {
    struct Case {
        float x, halfWidth, clamped;
    };
    // The limits are -18 + halfWidth and 17 - halfWidth, for example 17 - 1 = 16 for a very narrow
    // view. A view 40 units wide is larger than the room's 35, so the camera then stays in the
    // middle, at -0.5, whatever x is asked for.
    for (const auto [x, halfWidth, clamped] :
         {Case{-30, 8, -10}, {-10, 8, -10}, {3, 8, 3}, {9.5f, 8, 9}, {100, 1, 16}, {-7, 20, -0.5f}, {7, 20, -0.5f}})
        EXPECT_FLOAT_EQ(Mover().ClampX(x, halfWidth), clamped) << "x " << x << ", half the view's width " << halfWidth;
}

TEST_F(CameraTest, CameraFollowsAPetUntilToldToStop) {
    for (const bool moveWithZoom : {false, true}) {
        for (const float zoom : {2.f, 1.f, 1.01f}) {
            SCOPED_TRACE(testing::Message() << "zoom " << zoom << ", moved while zooming: " << moveWithZoom);
            CameraMovement::SetPosition(-6, true);
            CameraMovement::FollowObject(pet, zoom, 0.5f, 0.3f, moveWithZoom);
            Watch(3);
            EXPECT_TRUE(CameraMovement::IsFollowing());
            EXPECT_NEAR(Place().x, 3, 0.1f);
            EXPECT_NEAR(Size(), 5 / zoom, 0.1f);
            // At zoom 2 the view is 2.5 units up and down, so the camera can go down to -2.5 and
            // reaches the pet at -2. At zoom 1 it stops at 0. At 1.01 it can go down to about
            // -0.05, which the tolerance allows.
            EXPECT_NEAR(Place().y, zoom == 2 ? -2 : 0, 0.11f);
            CameraMovement::StopFollowingObject(0.5f);
            Watch(1.5);
            EXPECT_NEAR(Size(), 5, 0.1f);
            EXPECT_NEAR(Place().y, 0.5f, 0.1f);
            ExpectScrolling();
        }
    }
}

// Tries all pairs of camera movements, in which the second one interrupts the first. Afterwards the player must be able
// to scroll.
TEST_F(CameraTest, RoomCanBeScrolledAfterAnyCameraMovement) {
    // Eight movements give 64 pairs, including each movement interrupted by itself. The functions
    // run only when a pair is tried, so the glide to the same place reads the camera's position at
    // that moment, even in the middle of another movement.
    const std::pair<const char*, std::function<void()>> MOVES[] = {
        {"glide", [] { Mover().MoveCameraTo(8, 20, {}, true); }},
        {"glide to the same place", [] { Mover().MoveCameraTo(Place().x, 20, {}, true); }},
        {"follow", [this] { CameraMovement::FollowObject(pet, 1, 1, 0.3f, true); }},
        {"close-up", [this] { CameraMovement::FollowObject(pet, 3, 1, 0.3f, true); }},
        {"follow and zoom", [this] { CameraMovement::FollowObject(pet, 2, 1, 0.3f, false); }},
        {"zoom", [] { CameraMovement::ZoomTo(3, 1); }},
        {"zoom back", [] { CameraMovement::MultiplyZoom(1, 1); }},
        {"stop", [] { CameraMovement::StopFollowingObject(1); }}};
    for (const auto& [first, begin] : MOVES) {
        for (const auto& [second, interrupt] : MOVES) {
            SCOPED_TRACE(std::string(first) + ", then " + second);
            begin();
            // Interrupts the first movement after 0.3 seconds, while those that were given a whole
            // second are still running.
            Watch(0.3);
            interrupt();
            Watch(0.3);
            CameraMovement::StopFollowingObject(0.2f);
            Watch(1.2);
            ExpectScrolling();
        }
    }
}

TEST_F(CameraTest, RoomCanBeScrolledWhileTheCameraZoomsOut) {
    CameraMovement::FollowObject(pet, 2, 0.2f, 0.1f, false);
    Advance(0.5);
    // Zooming out this slowly keeps the view close to its size of 2.5 during the check, so the
    // player must be able to scroll before the zoom has ended.
    CameraMovement::StopFollowingObject(60);
    ExpectScrolling();
}

TEST_F(CameraTest, CameraStopsFollowingADestroyedObject) {
    CameraMovement::FollowObject(pet, 2, 0.2f, 0.2f);
    Watch(1);
    pet->Destroy();
    Watch(0.1);
    EXPECT_FALSE(CameraMovement::IsFollowing());
    // Nobody calls StopFollowingObject here: losing the pet must be enough to bring the zoom back.
    // The test's own pointer to the pet must not be used after Destroy.
    Watch(1.2);
    EXPECT_NEAR(Size(), 5, 0.1f);
    ExpectScrolling();
}

TEST_F(CameraTest, CameraIgnoresNewDestinationsWhileMoving) {
    // The first movement adds 1 and the second adds 10, so the sum tells which of them have called
    // back: 10 means only the second, 11 means both, once each.
    int arrivals = 0;
    Mover().MoveCameraTo(
        9, 1, [&] { arrivals++; }, true);
    Advance(0.1);
    // While the glide runs, MovePosition returns 0 and must not disturb it. Once the glide is
    // over, the same call returns its argument, even though the wall at 17 - 8 = 9 holds the
    // camera back.
    EXPECT_EQ(Mover().MovePosition(-3), 0);
    Mover().MoveCameraTo(
        -9, 1, [&] { arrivals += 10; }, true);
    EXPECT_EQ(arrivals, 10) << "a second movement must call back immediately without moving the camera";
    Advance(1.2);
    EXPECT_EQ(arrivals, 11);
    EXPECT_FLOAT_EQ(Place().x, 9);
    EXPECT_EQ(Mover().MovePosition(50), 50);
    EXPECT_FLOAT_EQ(Place().x, 9) << "the camera has left its place at the wall";
}
