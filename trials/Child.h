// The simulated player of all trials, called "the child". It uses touches and the back key, and may read any state of
// the game to decide where to touch, but doesn't change the game in any other way. Each call runs the game's frames
// until it is done, so a trial is written as a sequence of calls:
//
//     child.Tap("Intro/Play");
//     child.Until("the room", [] { return Scene::ActiveName() == "Room"; });
//
// Since frames pass during every call, keep objects as `Ref` and not as pointers.
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <stdexcept>
#include <string>

#include "engine/app/Run.h"
#include "engine/scene/Scene.h"

// Thrown when the game doesn't react as expected.
class TrialFailure : public std::runtime_error {
    using runtime_error::runtime_error;
};

class Child {
public:
    using Condition = std::function<bool()>;

    // Screenshots are saved in the folder `album`; if it is empty, none are taken.
    Child(Run& run, std::filesystem::path album) : run(run), album(std::move(album)) {}

    // --- Waiting. If the game logs an error during a frame, the trial fails, unless `Allow` was called for this error.
    void NextFrame();
    void Wait(double seconds);
    // Returns false if the condition isn't true within this time.
    bool Within(double seconds, const Condition& isTrue);
    // Fails if the condition doesn't become true. `what` describes it in the error message.
    void Until(const std::string& what, const Condition& isTrue, double seconds = 30);
    void Allow(std::string partOfError) { allowed.push_back(std::move(partOfError)); }
    void HearErrors();  // fails if the game has logged an error since the last call
    double SecondsPlayed() const { return secondsPlayed; }
    std::function<void()> afterFrame;  // a trial can set this to check the game after each frame

    // --- Touches, in pixels from the lower left corner. `Press`, `Move` and `Lift` return without running a frame.
    void Press(Vector2 pixel, int finger = 1);
    void Move(Vector2 pixel, int finger = 1);
    void Lift(int finger = 1);

    // Moves a finger that is already down.
    void Slide(Vector2 to, double seconds, int finger = 1);
    void Drag(Vector2 from, Vector2 to, double seconds = 0.5);
    void Tap(Vector2 pixel);
    // Fails if the object isn't on the screen.
    void Tap(const SceneObject& object);
    // Finds the object by its name or path, and waits until it is on the screen.
    void Tap(const std::string& object);
    void Back();

    // --- What the player sees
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
