// Measures the frame rate on the players' devices: every minute during the whole session, and once for each place in
// the game.
#pragma once

#include <memory>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/PerRun.h"

class Label;

namespace Harbleck {

class IFPSTrackerListener {
public:
    virtual ~IFPSTrackerListener() = default;
    virtual bool CanSendEvent() = 0;
    virtual void Track(int second, int totalFps, int minuteFps) = 0;
};

class FPSTrackerController {
public:
    static constexpr double SECONDS_IN_MINUTE = 60;

    static void Init();
    static void Update();
    // Only the first listener is kept.
    static void SetFpsTracker(std::shared_ptr<IFPSTrackerListener> listener);

    static int64_t MinutesPassed();
    static int LastTotalFps();
    static int LastMinuteFps();
    // Raised once a minute: minutes passed, frame rate of the whole session, frame rate of the last minute.
    inline static PerRun<Event<int64_t, int, int>> FpsTracked;
};

// Measures the frame rate in one place of the game for ten seconds and reports it once per installation. While the
// debug console is open, the result is displayed instead, and the place is measured again next time.
class SceneFPSTracker : public Component {
public:
    static constexpr float DEFAULT_DELAY = 5;
    static constexpr int DEFAULT_MEASURE_DURATION = 10, DEFAULT_TEXT_SHOW_DURATION = 10;

    bool autoStart = true;
    std::string locationName = "default";  // "default" means the name of the active scene
    AUTHORED(Component, autoStart, locationName)

    static SceneFPSTracker* Instance() { return *instance; }

    void StartMeasuring(float customDelay = DEFAULT_DELAY);
    void StartMeasuring(float customDelay, std::string customLocation);
    void StopMeasuring(bool shouldTrack);
    Event<int> FpsTracked;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    std::string TrackingLocation() const;
    std::string SavedKey() const { return "tracked FPS_" + TrackingLocation(); }
    void BeginMeasuring();
    void TryTrackEvent(int fps);
    void TrackAnalytics(int fps);
    void TrackConsole(int fps);

    static inline PerRun<Ref<SceneFPSTracker>> instance{};
    int framesElapsed = 0;
    float measureTime = 0;
    bool measuringInProgress = false;
    Ref<Label> debugText;
    SequenceHandle hidingText;
};

}  // namespace Harbleck
