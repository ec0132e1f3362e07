// The application as the game sees it: how it was started, the back key, links, pausing, frame rate and quitting.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

class App {
public:
    // --- The end. Everyone hears OnQuit, then all objects are destroyed, then the last calls run.
    static void Quit();
    // True from just before the first `OnQuit`. From then on nothing new should be created.
    static bool IsQuitting();
    // Calls the function after all objects were destroyed, for services that save data which is still written until
    // then.
    static void AtLast(std::function<void()> call);
    // Raised when the program is minimised, after all `OnPause(true)`. Save here: the system may kill a minimised
    // program at any time.
    inline static PerRun<Event<>> AfterPause;

    // --- Keys that belong to the game and to no text field. Each lasts one frame.
    static bool BackPressed();
    static bool MiddleButtonPressed();
    // For whatever covers the whole game, such as an advert: while this event has a handler, only that handler receives
    // the back key.
    inline static PerRun<Event<>> OnBackCaught;

    // --- Links: texts that came from elsewhere. Nobody has looked at them yet.
    // the link that started the game; stays the same until it ends; may be empty
    static const std::string& LaunchLink();
    inline static PerRun<Event<const std::string&>> OnLink;

    // --- The pace. The frame loop really keeps to it.
    static int TargetFrameRate();
    static void SetTargetFrameRate(int framesPerSecond);

    // Whether functions are available that children must not reach, such as erasing everything with one tap.
    static bool IsForDevelopers();

    // --- What happens outside, in order. The window tells it, and the script of a headless run in its place.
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
