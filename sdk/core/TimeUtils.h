// Frame times that are safe to add up: never nothing, and no huge leap after the machine was busy.
#pragma once

class TimeUtils {
public:
    // At most the longest frame. Every timer of the SDK moves by this.
    static float CappedUnscaledDeltaTime();
    // At most five seconds, or what the configuration says.
    static float UnscaledDeltaTime();
    static void SetUnscaledDeltaTimeCap(float seconds);

    // Whole frames in a second, were all like this one; 0 for a frame that took no time.
    static int FramesPerSecond();

    // Seconds of this run, and of all runs.
    static double SessionPlaytime();
    static double TotalPlaytime();
    // Each frame, by the entry object.
    static void Tick();
};
