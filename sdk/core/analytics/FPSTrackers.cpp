/*
 * Contains two independent meters that both divide counted frames by elapsed seconds.
 * `FPSTrackerController` adds every frame to a session span and a minute span, and at each full
 * minute passes both rates to its event and then to the listener. `SceneFPSTracker` waits for a
 * delay, measures one place, and then either shows the result on a label or reports it and saves a
 * key that prevents another measurement there.
 */
#include "sdk/core/analytics/FPSTrackers.h"

#include <climits>
#include <cmath>

#include "engine/draw/text/Label.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/system/Text.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/analytics/VemraPulse.h"
#include "sdk/core/save/SavedData.h"
#include "sdk/debug/console/DebugConsole.h"

namespace Harbleck {
namespace {

// The frame rate as a whole number. Halves are rounded to the even one: 12.5 becomes 12.
int FramesPerSecond(int64_t frames, double seconds) {
    // The limit is applied before the cast, because converting a double that is too large for an
    // int is undefined. A very short time can give such a value.
    return int(std::min(std::nearbyint(double(frames) / seconds), double(INT_MAX)));
}

struct FrameSpan {
    int64_t frames = 0;
    double seconds = 0;
};
struct FrameMeter {
    FrameSpan total, lastMinute;
    int64_t minutesPassed = 0;
    int lastTotalFps = 0, lastMinuteFps = 0;
    std::shared_ptr<IFPSTrackerListener> listener;
};
PerRun<FrameMeter> frameMeter;

}  // namespace

// --- The whole session

void FPSTrackerController::Init() {
    frameMeter->total = frameMeter->lastMinute = {};
}

void FPSTrackerController::Update() {
    FrameMeter& meter = frameMeter;
    for (FrameSpan* span : {&meter.total, &meter.lastMinute}) {
        span->frames++;
        span->seconds += TimeUtils::UnscaledDeltaTime();
    }
    // The limit comes from the session's total time, so overshoot doesn't add up: if the first
    // minute ends at 60.02 s, the second still ends at 120 s. Each call ends one minute at most.
    // After a single frame of 200 s, the following frames end the second and third minutes, each
    // with very few frames in its span.
    if (meter.total.seconds < double(meter.minutesPassed + 1) * SECONDS_IN_MINUTE) return;

    meter.minutesPassed++;
    meter.lastTotalFps = FramesPerSecond(meter.total.frames, meter.total.seconds);
    meter.lastMinuteFps = FramesPerSecond(meter.lastMinute.frames, meter.lastMinute.seconds);
    meter.lastMinute = {};
    FpsTracked(meter.minutesPassed, meter.lastTotalFps, meter.lastMinuteFps);
    // The event above is raised every minute, while the listener is asked each time whether it
    // wants the result. It gets the time in seconds, so minute 3 arrives as 180.
    if (meter.listener && meter.listener->CanSendEvent())
        meter.listener->Track(int(meter.minutesPassed * 60), meter.lastTotalFps, meter.lastMinuteFps);
}

void FPSTrackerController::SetFpsTracker(std::shared_ptr<IFPSTrackerListener> listener) {
    if (!frameMeter->listener) frameMeter->listener = std::move(listener);
}

int64_t FPSTrackerController::MinutesPassed() {
    return frameMeter->minutesPassed;
}
int FPSTrackerController::LastTotalFps() {
    return frameMeter->lastTotalFps;
}
int FPSTrackerController::LastMinuteFps() {
    return frameMeter->lastMinuteFps;
}

// --- One place in the game

void SceneFPSTracker::OnCreate() {
    // The first tracker stays registered, and a later one removes itself.
    if (!Instance()) return void(instance = this);
    VemraLogger::LogWarning("Found another SceneFPSTracker instance, destroying this script...");
    Destroy();
}

void SceneFPSTracker::OnStart() {
    if (autoStart) StartMeasuring();
}

void SceneFPSTracker::OnUpdate() {
    if (!measuringInProgress) return;
    // The limit is checked before counting, so the frame that ends the measurement isn't part of
    // it.
    if (measureTime >= DEFAULT_MEASURE_DURATION) return StopMeasuring(true);
    framesElapsed++;
    measureTime += TimeUtils::CappedUnscaledDeltaTime();
}

void SceneFPSTracker::OnDestroy() {
    // A duplicate that was destroyed in `OnCreate` must not clear the registration of the first
    // tracker.
    if (Instance() == this) instance = nullptr;
}

void SceneFPSTracker::StartMeasuring(float customDelay) {
    CallLater(customDelay, [this] { BeginMeasuring(); });
}

void SceneFPSTracker::StartMeasuring(float customDelay, std::string customLocation) {
    // The name is kept for later measurements too. It must be set before `BeginMeasuring` runs,
    // which builds the saved key from it.
    locationName = std::move(customLocation);
    StartMeasuring(customDelay);
}

void SceneFPSTracker::BeginMeasuring() {
    if (SavedData::HasKey(SavedKey())) return VemraLogger::Log("FPS already tracked in '" + TrackingLocation() + "'");
    VemraLogger::Log("Started measuring FPS for '" + TrackingLocation() + "'");
    measuringInProgress = true;
}

void SceneFPSTracker::StopMeasuring(bool shouldTrack) {
    measuringInProgress = false;
    // Both counters are reset even if the result is discarded, so the next measurement starts from
    // zero. Without any frames there is nothing to report, and 0 / 0 would not be a number.
    const int frames = std::exchange(framesElapsed, 0);
    const float seconds = std::exchange(measureTime, 0);
    if (shouldTrack && frames > 0) TryTrackEvent(FramesPerSecond(frames, seconds));
}

std::string SceneFPSTracker::TrackingLocation() const {
    // Evaluated anew on each call, so for "default" the result and the saved key follow a change
    // of the active scene. " Default " counts as "default" too, but any other name is returned
    // untrimmed.
    return Text::Lower(Text::Trim(locationName)) == "default" ? Scene::ActiveName() : locationName;
}

void SceneFPSTracker::TryTrackEvent(int fps) {
    // Raised before the choice below, so subscribers get the result in both cases.
    FpsTracked(fps);
    if (Utils::Debug::Console::DebugConsole::ConsoleOpen()) return TrackConsole(fps);
    if (SavedData::HasKey(SavedKey()))
        return VemraLogger::Log("FPS already tracked in '" + TrackingLocation() + "'. This should never happen.");
    TrackAnalytics(fps);
}

void SceneFPSTracker::TrackAnalytics(int fps) {
    VemraPulseListener::TrackLocationFPS(TrackingLocation(), fps);
    SavedData::SetInt(SavedKey(), 1);
    VemraLogger::Log("FPS tracked successfully for '" + TrackingLocation() + "'");
}

void SceneFPSTracker::TrackConsole(int fps) {
    const std::string text = "'" + TrackingLocation() + "' average FPS: " + std::to_string(fps) +
                             ". Measure duration: " + std::to_string(DEFAULT_MEASURE_DURATION) + "s.";
    if (!debugText) debugText = Template::Find("Services/FPSMeasure")->Copy()->GetInChildren<Label>();
    debugText->SetText(text);
    debugText->Object()->Show();
    VemraLogger::Log(text);
    // The timer of an earlier result would hide the new text too soon: if that result appeared 7
    // seconds ago, the new one would vanish after 3.
    hidingText.Stop();
    hidingText = debugText->CallLater(DEFAULT_TEXT_SHOW_DURATION, [label = debugText] { label->Object()->Hide(); });
}

}  // namespace Harbleck
