// All fingers on the screen. The window or a script reports what each finger does; the game, the interface and the
// pointer events read the same list, which doesn't change within a frame. Positions are in pixels from the lower left
// corner.
#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "engine/system/Values.h"

enum class TouchPhase { Began, Moved, Stationary, Ended };

struct Touch {
    int64_t finger = 0;
    // A number for this press. It is never reused, so it distinguishes two presses of the same finger.
    int64_t press = 0;
    // `Began` and `Ended` last exactly one frame each, even if the tap was shorter.
    TouchPhase phase = TouchPhase::Stationary;
    Vector2 position{0};
    Vector2 startPosition{0};
    Vector2 delta{0};
    // The touch ended without being lifted, because the window lost the focus or the system took over. It must not
    // count as a tap.
    bool cancelled = false;
};

class Touches {
public:
    // All fingers that touch the screen in this frame or have just been lifted, in the order of their presses. Includes
    // those that the interface handles.
    static std::span<const Touch> All();
    static const Touch* Find(int64_t press);

    // The primary pointer: the left mouse button, or the finger that was pressed while no other one touched the screen.
    static bool PointerPressed();
    static bool PointerHeld();
    static bool PointerReleased();
    static Vector2 PointerPosition();

    // How far, in pixels, a finger may move and still tap: the same share of the picture in a window of any size.
    static float TapRadius();
    // Ignores the second tap of a double tap, whose first tap has just opened or closed something. It would hit
    // whatever has come up under the finger.
    static void IgnoreSecondTap();

    // Whether several fingers can touch at the same time. If not, additional fingers are ignored. True by default.
    static bool MultiTouch();
    static void SetMultiTouch(bool on);

    // The position of the mouse; empty if it isn't over the window.
    static std::optional<Vector2> Mouse();
    // The notches by which the wheel was turned in this frame: y is up, x is right.
    static Vector2 Wheel();

    // The mouse counts as a finger with this number.
    static constexpr int64_t MOUSE = 0;
    // The window or a script calls these functions for each finger. They take effect in the next frame. A press and its
    // end never arrive in the same frame, so that no short tap is lost.
    static void Press(int64_t finger, Vector2 position);
    static void Move(int64_t finger, Vector2 position);
    static void Lift(int64_t finger, Vector2 position);
    static void Cancel(int64_t finger);
    static void CancelAll();
    static void MouseLeft();
    static void TurnWheel(Vector2 notches);

    // Called by the frame loop before each frame: applies the calls of `Press`, `Move` and `Lift` to the touches.
    static void BeginFrame();
};
