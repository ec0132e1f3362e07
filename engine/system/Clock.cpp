/*
 * Keeps the times of a run. `BeginFrame` adds the frame's length to game and real time; then the
 * frame loop calls `NextFixedStep` until it returns false, which moves fixed time towards game
 * time in equal steps. While a step runs, `DeltaTime` and `Time` answer with its values instead of
 * those of the frame, so leaving that loop early would keep them in this state.
 */
#include "engine/system/Clock.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>

#include "engine/system/PerRun.h"

namespace {
struct Times {
    float measured = 0;
    float scaled = 0;
    float scale = 1;
    float longest = 0.2f;
    double game = 0;
    double real = 0;
    double fixed = 0;
    int64_t frame = 0;
    bool inFixedStep = false;
};
PerRun<Times> times;

// No set time collides with this value, because `DateTime::FromTicks` keeps ticks at 0 or above.
constexpr int64_t FOLLOWS_THE_MACHINE = -1;
// date and time that `SetNow` has set, in UTC, in steps of 100 ns
PerRun<std::atomic<int64_t>> wall{FOLLOWS_THE_MACHINE};
}  // namespace

float Clock::DeltaTime() {
    return times->inFixedStep ? FIXED_STEP : times->scaled;
}
float Clock::UnscaledDeltaTime() {
    return times->measured;
}
double Clock::Time() {
    return times->inFixedStep ? times->fixed : times->game;
}
double Clock::RealTime() {
    return times->real;
}
int64_t Clock::FrameNumber() {
    return times->frame;
}
float Clock::TimeScale() {
    return times->scale;
}
void Clock::SetTimeScale(float scale) {
    times->scale = std::max(0.f, scale);
}
float Clock::LongestFrame() {
    return times->longest;
}
void Clock::SetLongestFrame(float seconds) {
    times->longest = seconds;
}
double Clock::FixedTime() {
    return times->fixed;
}

void Clock::BeginFrame(float seconds) {
    times->measured = seconds;
    // With the initial limit of 0.2, a frame of 0.5 s at scale 2 advances game time by 0.4 s,
    // while real time gains the full 0.5 s.
    times->scaled = std::min(seconds, times->longest) * times->scale;
    times->game += times->scaled;
    times->real += seconds;
    times->frame++;
    if (*wall != FOLLOWS_THE_MACHINE) *wall += std::llround(double(seconds) * DateTime::SECOND);
}

DateTime Clock::UtcNow() {
    if (const int64_t ticks = *wall; ticks != FOLLOWS_THE_MACHINE)
        return DateTime::FromTicks(ticks, DateTime::Zone::Utc);
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, DateTime::SECOND>>;
    const auto since1970 = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::FromUnixTicks(std::chrono::duration_cast<Ticks>(since1970).count());
}

void Clock::SetNow(const DateTime& now) {
    *wall = now.ToUtc().Ticks();
}

bool Clock::NextFixedStep() {
    // Allows a tiny rounding error, else a frame as long as one fixed step would sometimes run no step, and the next
    // frame two.
    times->inFixedStep = times->fixed + FIXED_STEP <= times->game + 5e-7;
    if (times->inFixedStep) times->fixed += FIXED_STEP;
    return times->inFixedStep;
}
