// The application as the game sees it: how it was started, the back key, links, pausing, frame rate and quitting.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

class App {
public:
    // --- Quitting: `OnQuit` of all components, then destroying all objects, then the functions passed to `AtLast`.
    static void Quit();
    // True from just before the first `OnQuit`. From then on, don't create any objects.
    static bool IsQuitting();
    // Registers a function that is called when the game quits, after all objects were destroyed. The saved game is
    // written that late because `OnDestroy` may still change it.
    static void AtLast(std::function<void()> call);
    // Raised when the program is minimised, after all `OnPause(true)`. Save here: the system may kill a minimised
    // program at any time.
    inline static PerRun<Event<>> AfterPause;

    // --- Keys pressed in this frame. While a text field has the focus, it receives the back key instead of the game.
    static bool BackPressed();
    static bool MiddleButtonPressed();
    // For an advert or anything else that covers the whole game: while this event has a handler, only that handler
    // receives the back key.
    inline static PerRun<Event<>> OnBackCaught;

    // --- Links with which other programs open the game. They may contain anything, so check them.
    // The link that started the game; empty if there was none. It stays the same until the game ends.
    static const std::string& LaunchLink();
    // Raised for each link that arrives while the game runs.
    inline static PerRun<Event<const std::string&>> OnLink;

    // --- Frame rate. The frame loop waits between frames to keep to it.
    static int TargetFrameRate();
    static void SetTargetFrameRate(int framesPerSecond);

    // Whether functions are available that children must not reach, such as erasing everything with one tap.
    static bool IsForDevelopers();

    // --- Input and window events, reported by the window or, in a headless run, by the script.
    static void PressBack();
    static void PressMiddleButton();
    static void OpenLink(std::string link);
    // A minimised game pauses. A game that only loses the focus goes on, but its touches end.
    static void SetMinimised(bool minimised);
    static void SetFocused(bool focused);

    // --- For the frame loop
    static void Start(std::string launchLink, bool forDevelopers);
    static void BeginFrame();
    static bool IsPaused();
    static bool IsAskedToQuit();
    static void RunLastCalls();
};
