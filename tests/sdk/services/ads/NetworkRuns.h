// Base class for tests of the adapters to the two ad networks.
#pragma once

#include "engine/system/Background.h"
#include "engine/system/Startup.h"
#include "sdk/core/analytics/AnalyticsHelper.h"
#include "sdk/services/ads/AdPackages.h"
#include "tests/sdk/debug/console/ConsoleRun.h"

namespace Harbleck {

// `Begin` starts a fresh run, `Serve` delivers the configuration with adverts, and `Pass` lets the
// adapters react. Outcomes gather in `results` and analytics reports in `pulse`.
class NetworkRuns : public ConsoleRun {
protected:
    // The first key is the app key, the second the interstitial id and the third the rewarded id.
    // The variants with "no_comp" apply to adults.
    static constexpr const char* KEYS = R"(, "allow_no_comp": true, "key1": "kids", "key2": "i", "key3": "r",
                                           "key1_no_comp": "adults", "key2_no_comp": "I", "key3_no_comp": "R")";

    void Begin(const Prepare& prepare = {}) {
        // The clock is set before the startup, so dates saved there are predictable. `prepare`
        // comes last and can replace what the startup has set up.
        NextRun([&] {
            NoLoading();
            Clock::SetNow(*DateTime::Of(2024, 6, 1));
            ListAdServices();
            Startup::Begin();
            AnalyticsHelper::onTrackAdImpressionEvents->push_back(std::make_shared<Impressions>(pulse));
            if (prepare) prepare();
        });
        AddConsole();
        // Outcomes of an earlier run in the same test must not count.
        results.clear();
    }
    void Serve(const std::string& ads, const std::string& settings = "") {
        Configure(At("reward_coins", ads), settings, KEYS);
        Pass(0.1);
        // Drops the reports about loading, so `pulse` starts with what the test does next.
        pulse.clear();
    }
    // Runs the game for this many seconds. Waits for all background work before each frame.
    static void Pass(double seconds) {
        // Checks the time after the frame, so `Pass(0)` still runs one.
        do {
            Background::WaitForAll();
            Advance(0);
        } while ((seconds -= 1 / 60.0) > 0);
    }
    static AdData& Advert(size_t index = 0) { return *AdServices::UniqueAds().at(index); }

private:
    struct Impressions : AnalyticsHelper::IOnTrackAdImpressionEvent {
        explicit Impressions(Lines& heard) : heard(heard) {}
        AnalyticsHelper::Trackers GetTracker() const override { return AnalyticsHelper::firebase; }
        void TrackAdImpressionEvent(std::string_view, std::string_view type, std::string_view, std::string_view,
                                    const ImpressionData* data) override {
            std::ostringstream line;
            line << "show " << type;
            // Data is null if the network delivered none, and the line then ends after the type.
            if (data) line << " " << data->ad_platform << " " << data->value;
            heard.push_back(line.str());
        }
        // Refers to the fixture's list, so impressions appear in order among the other reports.
        Lines& heard;
    };
};

}  // namespace Harbleck
