// Base class for tests of the SDK. Starts the game, and records the events that the SDK reports.
#pragma once

#include "engine/system/Clock.h"
#include "engine/system/Setting.h"
#include "sdk/core/analytics/VemraPulse.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/config/AppConfigLoadStrategy.h"
#include "sdk/core/native/InstallRecords.h"
#include "tests/sdk/core/save/SavedRuns.h"

// Tests start a run with NextRun or NewPlayer, and both end in BeginWith. A configuration then
// arrives through the SDK's own loading, or from the test through Apply if loading was switched
// off with NoLoading. What the SDK reports during the run collects in `pulse`.
class SdkRuns : public SavedRuns {
protected:
    using Lines = std::vector<std::string>;
    using Prepare = std::function<void()>;  // called before the first scene is built

    // Starts the game again for the same player: the folder `home` stays, and with it the files of
    // the run before.
    void NextRun(const Prepare& prepare = {}) {
        Frame::EndRun();
        BeginWith(prepare);
    }
    // Ends the run before its folder is deleted, then continues in a new, empty folder, so that
    // nothing saved earlier can be found.
    void NewPlayer(const Prepare& prepare = {}) {
        Frame::EndRun();
        Files::Delete(home);
        home = Files::NewTemporaryFolder();
        BeginWith(prepare);
    }

    // Prevents the SDK from loading a configuration, so that the test can `Apply` one. Must be called in `prepare`.
    static void NoLoading() { Harbleck::AppConfigLoadStrategySelector::SetStrategyOverride(std::make_shared<Idle>()); }
    // The assertion leaves only this function. After a rejected text the test is marked as failed
    // but continues.
    static void Apply(const std::string& text) { ASSERT_TRUE(Harbleck::AppConfig::InitData(text)); }
    // Throws std::bad_cast if another kind of client is in use.
    static LocalAnalyticsClient& Client() { return dynamic_cast<LocalAnalyticsClient&>(AnalyticsClient::Current()); }

    // Emptied at the start of a run, so a test must check it before it starts the next one.
    Lines pulse;  // what the SDK has reported to the analytics service VemraPulse in this run

private:
    // Does not call the receiver, so no configuration arrives until the test applies one.
    struct Idle : Harbleck::IAppConfigLoadStrategy {
        void Init(Harbleck::IAppConfigDataReceiver&) override {}
        void Update(float) override {}
    };

    // Turns each event it records into one line of text. Events with an empty body leave no line,
    // so tests cannot see them in `pulse`.
    struct Pulse : Harbleck::IVemraPulseBaseListener {
        using Words = std::string_view;
        explicit Pulse(Lines& heard) : heard(heard) {}
        // Joins the values with single spaces: "misconfigured", "reward_coins" and 1 become
        // "misconfigured reward_coins 1". A bool appears as 1 or 0.
        void Hear(Words first, const auto&... more) {
            std::ostringstream line;
            ((line << first) << ... << (" " + (std::ostringstream() << more).str()));
            heard.push_back(line.str());
        }
        void TrackConfigLoaded(Words source, int) override { Hear("config", source); }
        void TrackFPS(int, int, int) override {}
        void TrackLocationFPS(Words location, int fps) override { Hear("fps", location, fps); }
        void TrackCustomEvent(Words, Words, Words, Words, std::optional<double>, OnResult) override {}
        void TrackPageView(Words, std::optional<int>) override {}
        void TrackAdLoaded(int, bool success, Words, int, Words network, Words format) override {
            Hear("loaded", network, format, success);
        }
        void TrackInstall(const Harbleck::InstallTrackerData& install) override { Hear("install", install.keyword); }
        void TrackAdFinished(Words network, Words source, Words format, Words location) override {
            Hear("finished", network, source, format, location);
        }
        void TrackAdClick(Words network, Words source, Words format, Words location) override {
            Hear("click", network, source, format, location);
        }
        void TrackAdMisconfiguration(Words location, const std::vector<Harbleck::AppConfigAd>& ads) override {
            Hear("misconfigured", location, ads.size());
        }
        // Refers to the list in the test object, which must therefore outlive the last call of
        // this listener.
        Lines& heard;
    };

    // The listener is set before the scene is built, so that events from the start of the SDK are
    // recorded too. `prepare` comes last before the scene, when its choices can still affect that
    // start.
    void BeginWith(const Prepare& prepare) {
        lines.clear();
        pulse.clear();
        BeginWithoutScene();
        Harbleck::VemraPulseListener::SetListener(std::make_shared<Pulse>(pulse));
        if (prepare) prepare();
        BuildScene();
    }
};
