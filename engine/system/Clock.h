// All times that the game uses: frame time, game time, real time, and date and time of day. Only the frame loop
// advances them, and tests can set them.
#pragma once

#include <cstdint>

#include "engine/system/DateTime.h"

class Clock {
public:
    // Seconds of game time in this frame: the real time, but at most `LongestFrame()`, multiplied by `TimeScale()`. In
    // `OnFixedUpdate` it is always 0.02.
    static float DeltaTime();
    // Length of this frame in real time, in seconds.
    static float UnscaledDeltaTime();
    // Seconds of game time since the game started.
    static double Time();
    // Seconds of real time since the game started.
    static double RealTime();
    static int64_t FrameNumber();

    // Date and time in the player's time zone and in UTC. The player may change the machine's clock at any time, also
    // backwards. Callable from any thread.
    static DateTime Now() { return UtcNow().ToLocal(); }
    static DateTime UtcNow();
    // Sets date and time. From then on they advance with the frames, independent of the machine's clock.
    static void SetNow(const DateTime& now);

    static float TimeScale();
    static void SetTimeScale(float scale);
    static float LongestFrame();
    static void SetLongestFrame(float seconds);

    static constexpr float FIXED_STEP = 0.02f;
    // Game time at the latest fixed step.
    static double FixedTime();

    // For the frame loop: begins a frame that lasts this many real seconds.
    static void BeginFrame(float seconds);
    // For the frame loop: begins the next fixed step. Returns false when all fixed steps of this frame are done.
    static bool NextFixedStep();
};
