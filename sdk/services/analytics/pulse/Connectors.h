// Three classes that convert reports of the SDK's core to analytics events. Their `Init` must be called before the
// first scene.
#pragma once

#include "sdk/core/analytics/AnalyticsHelper.h"
#include "sdk/core/analytics/FPSTrackers.h"
#include "sdk/core/analytics/VemraPulse.h"
#include "sdk/services/analytics/pulse/DefaultEvents.h"

namespace Harbleck::VemraPulsePackage {

// The listener through which the core reaches `DefaultEvents`. Except for `TrackCustomEvent`,
// which converts its callback, the methods pass their arguments on unchanged, so a new parameter
// has to be added on both sides.
class BasePackageConnector : public IVemraPulseBaseListener {
public:
    using Words = std::string_view;

    static void Init() { VemraPulseListener::SetListener(std::make_shared<BasePackageConnector>()); }

    void TrackConfigLoaded(Words source, int milliseconds) override {
        DefaultEvents::TrackConfigLoaded(source, milliseconds);
    }
    // Sends at once; the times that `FPSTrackerListener` waits for don't apply here.
    void TrackFPS(int seconds, int totalFps, int minuteFps) override {
        DefaultEvents::TrackFPS(seconds, totalFps, minuteFps);
    }
    void TrackLocationFPS(Words location, int fps) override { DefaultEvents::TrackLocationFPS(location, fps); }
    void TrackCustomEvent(Words eventName, Words category, Words action, Words label, std::optional<double> value,
                          OnResult callback) override;
    // Empty `seconds` are passed on as they are, and `DefaultEvents` then measures the time
    // itself.
    void TrackPageView(Words label, std::optional<int> seconds) override {
        DefaultEvents::TrackPageView(label, seconds);
    }
    void TrackAdLoaded(int milliseconds, bool success, Words reason, int attempt, Words network,
                       Words format) override {
        DefaultEvents::TrackAdLoaded(milliseconds, success, reason, attempt, network, format);
    }
    void TrackInstall(const InstallTrackerData& install) override { DefaultEvents::TrackInstall(install); }
    void TrackAdFinished(Words network, Words source, Words format, Words location) override {
        DefaultEvents::TrackAdFinishedEvent(network, source, format, location);
    }
    void TrackAdClick(Words network, Words source, Words format, Words location) override {
        DefaultEvents::TrackAdClickEvent(network, source, format, location);
    }
    void TrackAdMisconfiguration(Words location, const std::vector<AppConfigAd>& ads) override {
        DefaultEvents::TrackAdMisconfigurationEvent(location, ads);
    }
};

// Not an `OutsideTracker`: it takes reports on revenue instead of the impressions by day and the
// first 30 minutes of play, and so joins its lists itself.
class VemraPulseAdTracker : public AnalyticsHelper::IOnTrackAdImpressionEvent,
                            public AnalyticsHelper::IOnTrackAdRevenueEvent {
public:
    // Each call adds a new tracker to both lists, so a second call would make every advert count
    // twice.
    static void Init();

    AnalyticsHelper::Trackers GetTracker() const override { return AnalyticsHelper::vemrapulse; }
    // `impressionData` may be null here, in which case the event has no revenue. A report on
    // revenue always comes with its data.
    void TrackAdImpressionEvent(std::string_view adNetworkTitle, std::string_view adType, std::string_view count,
                                std::string_view keyword, const ImpressionData* impressionData) override;
    void TrackAdRevenueEvent(std::string_view adNetworkTitle, std::string_view adType, std::string_view count,
                             std::string_view keyword, const ImpressionData& impressionData) override;
};

// Reports the frame rate at the times that the analytics server sets, for example after "60;300;600" seconds.
class FPSTrackerListener : public IFPSTrackerListener {
public:
    // The listener is registered at once, even if its times can't be read yet.
    static void Init();

    // False after the last time has been used, and also while no times have been read.
    bool CanSendEvent() override { return currently_tracked_index < tracked_on.size(); }
    void Track(int second, int totalFps, int minuteFps) override;

private:
    // Must run once for each listener, because it appends to the list.
    void ReadRule();

    // In seconds, in the order of the server's text. They aren't sorted here and must ascend,
    // since `Track` compares only with the next one.
    std::vector<int> tracked_on;
    // The index of the next time to report. It only grows, and equals the size of the list when
    // all times are used up.
    size_t currently_tracked_index = 0;
};

}  // namespace Harbleck::VemraPulsePackage
