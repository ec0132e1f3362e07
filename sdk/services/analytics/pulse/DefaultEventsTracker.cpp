#include "sdk/services/analytics/pulse/DefaultEventsTracker.h"

#include "engine/system/Culture.h"
#include "engine/ui/Touches.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/save/SavedKey.h"
#include "sdk/services/analytics/pulse/DefaultEvents.h"
#include "sdk/services/analytics/pulse/VemraPulseWrapper.h"

namespace Harbleck::VemraPulsePackage {
namespace {

class AppOpenTracker : public IEventTracker {
    void Init() override {
        DefaultEvents::TrackAppOpen();
        isDone = true;
    }
};

// Sends "first_open" in every session until the analytics server has received it.
class FirstSessionTracker : public IEventTracker {
    enum FirstOpenEventStatusEnum { Disabled, MarkedToSend, EventSent };
    static constexpr SavedKey<int> SAVED_DATA_FIRST_OPEN_KEY{"vemrapulse_first_open_event_sent", Disabled};

    void Init() override {
        isDone = true;
        if (SavedData::FirstRun()) SAVED_DATA_FIRST_OPEN_KEY.Set(MarkedToSend);
        if (SAVED_DATA_FIRST_OPEN_KEY() != MarkedToSend) return;
        DefaultEvents::TrackFirstOpen([](SendResult result) {
            if (result == SendResult::Success) SAVED_DATA_FIRST_OPEN_KEY.Set(EventSent);
        });
    }
};

class GameplayTimeTracker : public IEventTracker {
    void OnApplicationPause(bool paused) override {
        if (paused) DefaultEvents::TrackGameplayTime();
    }
};

// Sends pings at regular intervals of the total play time. If the rule has a parameter "600-3600" with the value "300",
// there is one every 300 seconds between the 600th and the 3600th second.
class PingEventTracker : public IEventTracker {
    static constexpr char SEPARATOR = '-';
    static constexpr SavedKey<double> SAVED_DATA_PING_KEY{"vemrapulse_ping_last_timestamp"};
    struct Range {
        int from, to, interval;
    };

    void OnConfigLoaded() override {
        const EventConfig* rule = VemraPulseWrapper::GetConfigForEvent(DefaultEvents::EVENT_NAME_PING);
        if (!rule) return;
        lastEventTime = std::clamp(SAVED_DATA_PING_KEY(), 0.0, std::max(0.0, TimeUtils::TotalPlaytime()));
        const Culture& digits = Culture::Invariant();
        for (const auto& [key, value] : rule->pr) {
            const size_t dash = key.find(SEPARATOR);
            if (dash == key.npos) continue;
            const auto from = digits.ReadInt(key.substr(0, dash)), to = digits.ReadInt(key.substr(dash + 1));
            const auto interval = digits.ReadInt(value);
            if (from && to && interval) ranges.push_back({*from, *to, *interval});
        }
    }

    // Returns the number of seconds between two pings at this play time, or -1 if no pings are sent. Each range applies
    // one interval later than its numbers say: "600-3600" with the value "300" applies from second 900 to 3900.
    int GetPingRange(double played) const {
        for (const auto& [from, to, interval] : ranges)
            if (from < played - interval && played - interval < to) return interval;
        return -1;
    }

    void Update() override {
        const double played = TimeUtils::TotalPlaytime();
        const int interval = GetPingRange(played);
        if (interval <= 0 || played <= lastEventTime + interval || int64_t(played) % interval != 0) return;
        SAVED_DATA_PING_KEY.Set(lastEventTime = played);
        DefaultEvents::TrackPingEvent();
    }

    std::vector<Range> ranges;
    double lastEventTime = 0;
};

// Sends "session_start" when the player has really started to play: after a few touches and some seconds.
class SessionStartTracker : public IEventTracker {
    void OnConfigLoaded() override {
        const EventConfig* rule = VemraPulseWrapper::GetConfigForEvent(DefaultEvents::EVENT_NAME_SESSION_START);
        if (!rule) return;
        minClicks = rule->GetInt("minClicks", 3);
        minSessionLength = rule->GetFloat("minSessionLength", 5);
    }

    void Update() override {
        if (Touches::PointerPressed()) clickCount++;
        if (!minClicks || clickCount < *minClicks || TimeUtils::SessionPlaytime() < minSessionLength) return;
        DefaultEvents::TrackSessionStart();
        isDone = true;
    }

    int clickCount = 0;
    std::optional<int> minClicks;  // "session_start" is sent after this many clicks, or not at all while this is empty
    float minSessionLength = 0;
};

class FirstSession30MinuteTracker : public IEventTracker {
    static constexpr int THIRTY_MINUTES_IN_SECONDS = 1800;

    void Init() override { isDone = !SavedData::FirstRun(); }
    void Update() override {
        if (TimeUtils::SessionPlaytime() < THIRTY_MINUTES_IN_SECONDS) return;
        DefaultEvents::TrackFirstSession30Minute();
        isDone = true;
    }
};

}  // namespace

void DefaultEventsTracker::Init() {
    SceneObject* object = SceneObject::Make("[VEMRAPULSE DEFAULT EVENTS]");
    object->Survive();
    object->Add<DefaultEventsTracker>();
}

void DefaultEventsTracker::OnCreate() {
    trackers.push_back(std::make_unique<AppOpenTracker>());
    trackers.push_back(std::make_unique<FirstSessionTracker>());
    trackers.push_back(std::make_unique<GameplayTimeTracker>());
    trackers.push_back(std::make_unique<PingEventTracker>());
    trackers.push_back(std::make_unique<SessionStartTracker>());
    trackers.push_back(std::make_unique<FirstSession30MinuteTracker>());
    ForAllEvents(&IEventTracker::Init);
    VemraPulseWrapper::OnInitialized->Add(this, [this] { ForAllEvents(&IEventTracker::OnConfigLoaded); });
}

void DefaultEventsTracker::OnPause(bool paused) {
    ForAllEvents([paused](IEventTracker& tracker) { tracker.OnApplicationPause(paused); });
}

void DefaultEventsTracker::ForAllEvents(const std::function<void(IEventTracker&)>& operation) {
    for (const auto& tracker : trackers) operation(*tracker);
    std::erase_if(trackers, std::mem_fn(&IEventTracker::isDone));
}

}  // namespace Harbleck::VemraPulsePackage
