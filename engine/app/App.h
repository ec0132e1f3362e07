// The program as the game sees it: how it was started, the keys and links that reach it, its pace, and its end.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

class App {
public:
    // --- The end. Everyone hears OnQuit, then all objects are destroyed, then the last calls run.
    static void Quit();
    // True from before the first OnQuit on: what dies now dies with the game, and nothing new should be made.
    static bool IsQuitting();
    // For services that save what others still write while they are destroyed.
    static void AtLast(std::function<void()> call);
    // Minimised, the program may be killed without a word. Raised after everyone has heard OnPause(true).
    inline static PerRun<Event<>> AfterPause;

    // --- Keys that belong to the game and to no text field. Each lasts one frame.
    static bool BackPressed();
    static bool MiddleButtonPressed();
    // For what lies over the whole game: while anybody listens here, the back key is theirs and nobody else sees it.
    inline static PerRun<Event<>> OnBackCaught;

    // --- Links: texts that came from elsewhere. Nobody has looked at them yet.
    static const std::string& LaunchLink();  // the one that started the game, during the whole run; else empty
    inline static PerRun<Event<const std::string&>> OnLink;

    // --- The pace. The frame loop really keeps to it.
    static int TargetFrameRate();
    static void SetTargetFrameRate(int framesPerSecond);

    // Whether what must be closed to children is open, such as erasing everything at one tap.
    static bool IsForDevelopers();

    // --- What happens outside, in order. The window tells it, and the script of a headless run in its place.
    static void PressBack();
    static void PressMiddleButton();
    static void OpenLink(std::string link);
    // Minimised, the game stands still; without the focus it only loses its fingers.
    static void SetMinimised(bool minimised);
    static void SetFocused(bool focused);

    // --- For the frame loop
    static void Start(std::string launchLink, bool forDevelopers);
    static void BeginFrame();
    static bool IsPaused();
    static bool IsAskedToQuit();
    static void RunLastCalls();
};
