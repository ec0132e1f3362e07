// Every time that the game can ask for comes from here, so that a test can turn it by hand: frame, game, real and wall
// time. Only the frame loop moves it.
#pragma once

#include <cstdint>

#include "engine/system/DateTime.h"

class Clock {
public:
    // Seconds of game time that this frame lasts: cut at the longest frame and scaled. 0.02 within a fixed step.
    static float DeltaTime();
    // The same, neither cut nor scaled.
    static float UnscaledDeltaTime();
    // Seconds since the start of the run, in game time and in real time.
    static double Time();
    static double RealTime();
    static int64_t FrameNumber();

    // The wall clock, in the player's time zone and in UTC. Players set it forward and back while the game runs. May be
    // asked from any thread.
    static DateTime Now() { return UtcNow().ToLocal(); }
    static DateTime UtcNow();
    // From here on the wall clock shows this and moves with the frames, no longer with the machine.
    static void SetNow(const DateTime& now);

    static float TimeScale();
    static void SetTimeScale(float scale);
    static float LongestFrame();
    static void SetLongestFrame(float seconds);

    static constexpr float FIXED_STEP = 0.02f;
    // Game time of the fixed step that ran last.
    static double FixedTime();

    // For the frame loop alone: begins a frame that lasts so many real seconds.
    static void BeginFrame(float seconds);
    // Moves on by one fixed step while the frame's game time leaves room for one, else returns false and the frame time
    // reads as before.
    static bool NextFixedStep();
};
