// Who plays in the trials. It has fingers, the back key and patience, and it may look at anything in the game to decide
// where to touch; it changes nothing in any other way. Each call runs the game's frames until it is done, so that
// playing reads from top to bottom:
//
//     child.Tap("Intro/Play");
//     child.Until("the room", [] { return Scene::ActiveName() == "Room"; });
//
// Frames pass within every call: keep a Ref across it, never a pointer.
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <stdexcept>
#include <string>

#include "engine/app/Run.h"
#include "engine/scene/Scene.h"

// The game did not do what a child expects of it.
class TrialFailure : public std::runtime_error {
    using runtime_error::runtime_error;
};

class Child {
public:
    using Condition = std::function<bool()>;

    // Pictures are kept in the album; without one none are taken.
    Child(Run& run, std::filesystem::path album) : run(run), album(std::move(album)) {}

    // --- Time. An error that the game logs meanwhile is a failure, unless it was allowed.
    void NextFrame();
    void Wait(double seconds);
    // False if it has not come true after so many seconds.
    bool Within(double seconds, const Condition& isTrue);
    // Fails if it doesn't come true, and says what was waited for.
    void Until(const std::string& what, const Condition& isTrue, double seconds = 30);
    void Allow(std::string partOfError) { allowed.push_back(std::move(partOfError)); }
    void HearErrors();  // after the last frame; every frame does it by itself
    double SecondsPlayed() const { return secondsPlayed; }
    std::function<void()> afterFrame;  // for whoever watches over the child

    // --- Fingers, in pixels from the lower left corner. These three take no time.
    void Press(Vector2 pixel, int finger = 1);
    void Move(Vector2 pixel, int finger = 1);
    void Lift(int finger = 1);

    // Moves a finger that is down.
    void Slide(Vector2 to, double seconds, int finger = 1);
    void Drag(Vector2 from, Vector2 to, double seconds = 0.5);
    void Tap(Vector2 pixel);
    // Fails if it is not on the screen.
    void Tap(const SceneObject& object);
    // By its name or path; waits until it is on the screen.
    void Tap(const std::string& object);
    void Back();

    // --- Eyes
    static bool Sees(const std::string& object);
    void Picture(const std::string& name);

private:
    Run& run;
    std::filesystem::path album;
    std::map<int, Vector2> fingers;
    std::vector<std::string> allowed;
    size_t errorsHeard = 0;
    double secondsPlayed = 0;
};
