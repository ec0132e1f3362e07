// Frame times for timers. They are never 0, and they are limited, so that timers don't jump after the machine was busy.
#pragma once

class TimeUtils {
public:
    // The duration of the last frame in seconds, limited to the engine's longest frame time. All timers of the SDK use
    // this function.
    static float CappedUnscaledDeltaTime();
    // The duration of the last frame in seconds, limited by `SetUnscaledDeltaTimeCap`. The default limit is five
    // seconds.
    static float UnscaledDeltaTime();
    static void SetUnscaledDeltaTimeCap(float seconds);

    // The frame rate if all frames took as long as the last one; 0 if that one took no time.
    static int FramesPerSecond();

    // The play time of this session, and of all sessions together, in seconds.
    static double SessionPlaytime();
    static double TotalPlaytime();
    // Called in each frame by the SDK's entry object.
    static void Tick();
};
