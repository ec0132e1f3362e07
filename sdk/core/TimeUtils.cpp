/*
 * Takes the engine's unscaled frame time, clamps it to a range above zero, and in `Tick` adds it
 * to the session's play time. The total play time is read from the saved data instead.
 */
#include "sdk/core/TimeUtils.h"

#include <algorithm>
#include <limits>

#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"
#include "sdk/core/save/SavedData.h"

static constexpr float DEFAULT_UNSCALED_DELTA_TIME_CAP = 5;
static PerRun<float> unscaledDeltaTimeCap{DEFAULT_UNSCALED_DELTA_TIME_CAP};
static PerRun<double> sessionPlaytime{0.0};

static float FrameTimeUpTo(float cap) {
    return std::clamp(Clock::UnscaledDeltaTime(), std::numeric_limits<float>::denorm_min(), cap);
}

float TimeUtils::CappedUnscaledDeltaTime() {
    return FrameTimeUpTo(Clock::LongestFrame());
}
float TimeUtils::UnscaledDeltaTime() {
    return FrameTimeUpTo(unscaledDeltaTimeCap);
}
void TimeUtils::SetUnscaledDeltaTimeCap(float seconds) {
    // Zero, a negative number or NaN restores the default, which keeps the upper bound of the
    // clamp above its lower one.
    unscaledDeltaTimeCap = seconds > 0 ? seconds : DEFAULT_UNSCALED_DELTA_TIME_CAP;
}

double TimeUtils::SessionPlaytime() {
    return sessionPlaytime;
}
double TimeUtils::TotalPlaytime() {
    return SavedData::TotalPlayTime();
}
void TimeUtils::Tick() {
    *sessionPlaytime += CappedUnscaledDeltaTime();
}

int TimeUtils::FramesPerSecond() {
    const float seconds = Clock::UnscaledDeltaTime();
    // A frame of 1e-12 seconds would give 1e12, too much for an int, hence the limit.
    return seconds > 0 ? int(std::min(1 / seconds, 1e9f)) : 0;
}
