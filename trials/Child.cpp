/*
 * Turns the calls of a trial into touches and game frames. Game time passes only in `NextFrame`,
 * which the waiting, sliding and tapping calls repeat, so each of their frames also runs the
 * `afterFrame` check and looks for logged errors. `Press`, `Move` and `Lift` only report a touch
 * and share the finger's last position in `fingers`; a frame has to follow before the game can
 * react.
 */
#include "trials/Child.h"

#include <thread>

#include "engine/app/Aim.h"
#include "engine/app/App.h"
#include "engine/draw/Drawing.h"
#include "engine/system/Background.h"
#include "engine/system/Log.h"
#include "engine/ui/Touches.h"
#include "engine/ui/Typing.h"

// How long a finger stays down when it taps, in seconds.
constexpr double TAP = 0.08;

void Child::NextFrame() {
    // Waits for background threads before each frame, so that their results arrive in the same frame in every run.
    while (Background::IsBusy()) std::this_thread::sleep_for(std::chrono::microseconds(50));
    secondsPlayed += run.Step();
    // passes on this frame's log lines now, so that errors in the trial's last frame aren't missed
    Log::TellListeners();
    if (afterFrame) afterFrame();
    HearErrors();
}

void Child::HearErrors() {
    // The counter moves on before the throw, so each error is reported once, even if a trial
    // catches the failure.
    while (errorsHeard < run.Errors().size()) {
        const std::string& error = run.Errors()[errorsHeard++];
        const auto allows = [&](const std::string& part) { return error.find(part) != error.npos; };
        if (std::ranges::none_of(allowed, allows)) throw TrialFailure("an error was logged: " + error);
    }
}

void Child::Wait(double seconds) {
    Within(seconds, [] { return false; });
}

bool Child::Within(double seconds, const Condition& isTrue) {
    // The condition is tested before the time, so it gets a test even with 0 seconds and one more
    // after the last frame. With frames of 1/60 s, a wait of 0.08 s takes 5 frames.
    for (const double end = secondsPlayed + seconds; !isTrue(); NextFrame())
        if (secondsPlayed >= end) return false;
    return true;
}

void Child::Until(const std::string& what, const Condition& isTrue, double seconds) {
    if (!Within(seconds, isTrue)) throw TrialFailure("waited in vain for " + what);
}

void Child::Press(Vector2 pixel, int finger) {
    Touches::Press(finger, fingers[finger] = pixel);
}

void Child::Move(Vector2 pixel, int finger) {
    Touches::Move(finger, fingers[finger] = pixel);
}

void Child::Lift(int finger) {
    Touches::Lift(finger, fingers[finger]);
}

void Child::Slide(Vector2 to, double seconds, int finger) {
    const Vector2 from = fingers[finger];
    for (const double begin = secondsPlayed; secondsPlayed < begin + seconds; NextFrame())
        Move(glm::mix(from, to, float((secondsPlayed - begin) / seconds)), finger);
    // The loop's share stays below 1, so this step reaches the exact target. With 0 seconds the
    // loop, and its division, is skipped.
    Move(to, finger);
    NextFrame();
}

void Child::Drag(Vector2 from, Vector2 to, double seconds) {
    Press(from);
    NextFrame();
    Slide(to, seconds);
    Lift();
    NextFrame();
}

void Child::Tap(Vector2 pixel) {
    Press(pixel);
    Wait(TAP);
    Lift();
    NextFrame();
}

void Child::Tap(const SceneObject& object) {
    const auto place = Aim::At(object);
    if (!place) throw TrialFailure(object.Path() + " is not on the screen");
    Tap(*place);
}

void Child::Tap(const std::string& object) {
    Until(object, [&] { return Sees(object); });
    // No frame runs between the last test in `Until` and this line, so the object is still there.
    Tap(*Aim::Find(object));
}

void Child::Back() {
    Typing::IsOn() ? Typing::Key(TypingKey::Escape) : App::PressBack();
    NextFrame();
}

bool Child::Sees(const std::string& object) {
    const SceneObject* found = Aim::Find(object);
    return found && Aim::At(*found);
}

void Child::Picture(const std::string& name) {
    if (album.empty()) return;
    std::filesystem::create_directories(album);
    if (!Drawing::SavePicture(album / (name + ".png"))) throw TrialFailure("no screenshot can be taken for " + name);
}
