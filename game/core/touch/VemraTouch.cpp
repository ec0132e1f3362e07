/*
 * Turns a finger's window position into a world position and decides whether the finger swiped. If
 * the camera is null, updates leave the positions and the gesture as they are.
 */
#include "game/core/touch/VemraTouch.h"

#include "engine/system/Clock.h"

namespace {
// A finger swipes if it moves by `SWIPE_DISTANCE` units within `SWIPE_SECONDS` after the press. A slower finger drags.
constexpr float SWIPE_SECONDS = 0.05f, SWIPE_DISTANCE = 0.2f;
}  // namespace

VemraTouch::VemraTouch(const Touch& touch, Camera* camera)
    : touch(touch), camSpace(camera), startTime(float(Clock::Time())) {
    ComputePosition();
    startPos = pos;
}

VemraTouch::VemraTouch(Vector2 screenPosition, Camera* camera)
    : VemraTouch(Touch{.position = screenPosition}, camera) {}

void VemraTouch::ComputePosition() {
    if (!camSpace) return;
    screenPos = Vector3(InsideWindow(touch.position), 0);
    pos = camSpace->ToWorld(screenPos);
}

void VemraTouch::UpdatePos() {
    if (!camSpace) return;
    ComputePosition();
    TestSwipe();
}

void VemraTouch::TestSwipe() {
    // Judges the touch once, in the first update more than 0.05 s after the press: a move of 0.25
    // units counts as a swipe, one of 0.1 doesn't.
    if (swipeTested || Clock::Time() <= startTime + SWIPE_SECONDS) return;
    swipeTested = true;
    if (glm::distance(Vector2(startPos), Vector2(pos)) >= SWIPE_DISTANCE) gesture = TouchGesture::Swipe;
}
