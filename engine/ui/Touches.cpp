/*
 * Turns reports about fingers, which may come at any time between frames, into a list of touches
 * that changes once per frame. Press, Move, Lift and Cancel only append to a queue. BeginFrame
 * drops the touches that have ended, resets the others to Stationary and then applies as many
 * queued events as one frame can show. An event that can't be shown yet stays queued together with
 * the later ones of its finger, so that their order is kept.
 */
#include "engine/ui/Touches.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/draw/Screen.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

namespace {

enum class Action { Press, Move, Lift, Cancel };

struct FingerEvent {
    Action action;
    int64_t finger;
    Vector2 position;
};

struct State {
    std::vector<Touch> touches;
    std::vector<FingerEvent> waiting;
    int64_t lastPress = 0;
    // Stays set after that touch has left the list. Find then returns null, and the pointer
    // functions return false.
    int64_t primaryPress = 0;
    Vector2 lastPressPosition{0};
    Vector2 firstTapPosition{0};       // of the tap that has opened or closed something
    bool hasOpenedOrClosed = false;    // since the last frame began
    double secondTapIgnoredUntil = 0;  // in real time
    Vector2 primaryPosition{0};
    bool multiTouch = true;
    std::optional<Vector2> mouse;
    Vector2 wheel{0}, nextWheel{0};
};

PerRun<State> state;

// Ended touches don't count as held. The result points into the vector, so it is valid only until
// a touch is added or erased.
Touch* Held(int64_t finger) {
    auto touch = std::ranges::find_if(
        state->touches, [&](const Touch& touch) { return touch.finger == finger && touch.phase != TouchPhase::Ended; });
    return touch == state->touches.end() ? nullptr : &*touch;
}

bool IsIgnored(Vector2 press) {
    return Clock::RealTime() < state->secondTapIgnoredUntil &&
           glm::distance(press, state->firstTapPosition) < Touches::TapRadius();
}

void Begin(int64_t finger, Vector2 position) {
    // No touch is created, so Apply later drops the moves and the lift of this finger as well.
    if (IsIgnored(position))
        return Log::Info("Tap ignored, as it may be the second of a double tap: something has just opened or closed");
    // A touch that ended in this frame doesn't count. A finger that lands just as the last one is
    // lifted therefore becomes the primary one.
    const bool alone =
        std::ranges::all_of(state->touches, [](auto& touch) { return touch.phase == TouchPhase::Ended; });
    if (!alone && !state->multiTouch) return;
    const int64_t press = ++state->lastPress;
    if (alone) state->primaryPress = press;
    state->lastPressPosition = position;
    state->touches.push_back({finger, press, TouchPhase::Began, position, position});
}

void MoveTo(Touch& touch, Vector2 position) {
    if (position == touch.position) return;
    // Several moves in one frame add up: going from x = 10 to 14 and then to 20 gives a delta of
    // 10.
    touch.delta += position - touch.position;
    touch.position = position;
    touch.phase = TouchPhase::Moved;
}

// Returns false if the event must wait for the next frame, because this frame must still show an earlier event of the
// same finger.
bool Apply(const FingerEvent& event) {
    const auto& [action, finger, position] = event;
    const bool justEnded = std::ranges::any_of(
        state->touches, [&](const Touch& touch) { return touch.finger == finger && touch.phase == TouchPhase::Ended; });
    if (justEnded) return false;
    Touch* touch = Held(finger);
    // This keeps short taps visible: if press and lift arrive together, the first frame shows
    // Began, the lift waits, and the second frame shows Ended.
    if (touch && touch->phase == TouchPhase::Began) return false;
    if (action == Action::Press) {
        // The finger is pressed again without having been lifted: the lift event was lost.
        if (touch) {
            // End the old touch now and leave the press in the queue. The next frame removes the
            // old touch and begins the new one.
            touch->phase = TouchPhase::Ended;
            touch->cancelled = true;
            return false;
        }
        Begin(finger, position);
        return true;
    }
    // Moves without a touch are normal, such as those of a mouse whose button isn't pressed.
    if (!touch) return true;
    // A cancel event carries no real position, so the touch must stay where it was.
    if (action != Action::Cancel) MoveTo(*touch, position);
    if (action == Action::Move) return true;
    touch->phase = TouchPhase::Ended;
    touch->cancelled = action == Action::Cancel;
    return true;
}

const Touch* Primary() {
    return Touches::Find(state->primaryPress);
}

}  // namespace

std::span<const Touch> Touches::All() {
    return state->touches;
}

const Touch* Touches::Find(int64_t press) {
    auto touch = std::ranges::find(state->touches, press, &Touch::press);
    return touch == state->touches.end() ? nullptr : &*touch;
}

bool Touches::PointerPressed() {
    return Primary() && Primary()->phase == TouchPhase::Began;
}
bool Touches::PointerHeld() {
    return Primary() && Primary()->phase != TouchPhase::Ended;
}
bool Touches::PointerReleased() {
    return Primary() && Primary()->phase == TouchPhase::Ended;
}
Vector2 Touches::PointerPosition() {
    return state->primaryPosition;
}

float Touches::TapRadius() {
    // 50 pixels at a window height of 720, so 100 pixels at 1440.
    return 50 * float(Screen::Height()) / 720;
}

// Only notes the place of the latest accepted press. The next BeginFrame starts the time limit.
void Touches::IgnoreSecondTap() {
    state->hasOpenedOrClosed = true;
    state->firstTapPosition = state->lastPressPosition;
}

bool Touches::MultiTouch() {
    return state->multiTouch;
}
void Touches::SetMultiTouch(bool on) {
    state->multiTouch = on;
}

std::optional<Vector2> Touches::Mouse() {
    return state->mouse;
}
Vector2 Touches::Wheel() {
    return state->wheel;
}

void Touches::Press(int64_t finger, Vector2 position) {
    state->waiting.push_back({Action::Press, finger, position});
}

void Touches::Move(int64_t finger, Vector2 position) {
    if (finger == MOUSE) state->mouse = position;
    state->waiting.push_back({Action::Move, finger, position});
}

void Touches::Lift(int64_t finger, Vector2 position) {
    state->waiting.push_back({Action::Lift, finger, position});
}
void Touches::Cancel(int64_t finger) {
    state->waiting.push_back({Action::Cancel, finger, Vector2(0)});
}

void Touches::CancelAll() {
    // When the player comes back, the next tap is a first tap.
    state->hasOpenedOrClosed = false;
    state->secondTapIgnoredUntil = 0;
    std::vector<int64_t> fingers;
    for (const Touch& touch : state->touches) fingers.push_back(touch.finger);
    // Include fingers whose press is still waiting. Otherwise that press would be applied later
    // and stay held. The cancel events are queued behind it.
    for (const FingerEvent& event : state->waiting) fingers.push_back(event.finger);
    // Sort first, because `unique` removes only neighbouring duplicates.
    std::ranges::sort(fingers);
    fingers.erase(std::unique(fingers.begin(), fingers.end()), fingers.end());
    for (int64_t finger : fingers) Cancel(finger);
}

void Touches::MouseLeft() {
    state->mouse.reset();
}
void Touches::TurnWheel(Vector2 notches) {
    state->nextWheel += notches;
}

void Touches::BeginFrame() {
    // Count from here, since only now can the player see what has opened or closed: the last frame may have been slow.
    constexpr double SECONDS = 0.5;
    // This must come before the queue is applied, so that a press in this very frame is already
    // checked against the new limit.
    if (std::exchange(state->hasOpenedOrClosed, false)) state->secondTapIgnoredUntil = Clock::RealTime() + SECONDS;

    std::erase_if(state->touches, [](const Touch& touch) { return touch.phase == TouchPhase::Ended; });
    for (Touch& touch : state->touches) {
        touch.phase = TouchPhase::Stationary;
        touch.delta = Vector2(0);
    }

    // Fingers with an event that must wait. Their later events are skipped too, while other
    // fingers carry on.
    std::vector<int64_t> busy;
    std::erase_if(state->waiting, [&](const FingerEvent& event) {
        if (std::ranges::count(busy, event.finger)) return false;
        if (Apply(event)) return true;
        busy.push_back(event.finger);
        return false;
    });

    state->wheel = std::exchange(state->nextWheel, Vector2(0));
    // With neither a primary touch nor a mouse, the last position is kept.
    if (const Touch* primary = Primary()) {
        state->primaryPosition = primary->position;
    } else if (state->mouse) {
        state->primaryPosition = *state->mouse;
    }
}
