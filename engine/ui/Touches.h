// The fingers on the screen. The window, or the script of a headless run, tells what each finger did; the game, the
// interface and the pointer events read one list that stands still for a frame. All points are pixels from the lower
// left corner of the window.
#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "engine/system/Values.h"

enum class TouchPhase { Began, Moved, Stationary, Ended };

struct Touch {
    int64_t finger = 0;
    // Every press has a number of its own that never comes back: the same finger may be lifted and put down again while
    // nobody looks.
    int64_t press = 0;
    // Began and Ended last exactly one frame each, however short the tap was.
    TouchPhase phase = TouchPhase::Stationary;
    Vector2 position{0};
    Vector2 startPosition{0};
    Vector2 delta{0};
    // Ended without having been lifted: the window lost the focus, or the system took the finger. That is no tap.
    bool cancelled = false;
};

class Touches {
public:
    // Every finger that touches in this frame or has just been lifted, in the order in which they went down; also those
    // that the interface took.
    static std::span<const Touch> All();
    static const Touch* Find(int64_t press);

    // The primary pointer: the finger that went down while no other was there, or the left mouse button.
    static bool PointerPressed();
    static bool PointerHeld();
    static bool PointerReleased();
    static Vector2 PointerPosition();

    // Off, a finger that comes down while another one touches does not exist. On at the start of a run.
    static bool MultiTouch();
    static void SetMultiTouch(bool on);

    // Where the mouse rests or drags; none until it moves over the window, and again after it left.
    static std::optional<Vector2> Mouse();
    // How many notches the mouse wheel turned in this frame: y is up, x is right.
    static Vector2 Wheel();

    // What happened, told at any time in the order in which it happened. It becomes visible with the next frame; what a
    // finger did more than can be seen in one frame follows in the frames after it.
    static constexpr int64_t MOUSE = 0;
    static void Press(int64_t finger, Vector2 position);
    static void Move(int64_t finger, Vector2 position);
    static void Lift(int64_t finger, Vector2 position);
    static void Cancel(int64_t finger);
    static void CancelAll();
    static void MouseLeft();
    static void TurnWheel(Vector2 notches);

    // For the frame loop alone: makes the list of the next frame.
    static void BeginFrame();
};
