// The client of the makers' own analytics. Once in a run it asks their host (`--set analytics-host=…`) for its rules;
// when it has these, and knows the A/B test, the install referrer and the device's id, it is initialised. Until then
// events wait in the pending list, and without a host they never leave it.
//
//     tracked -> gate (the event's rule) -> common fields -> post -> result; a failed one waits for the next post
//
// Its object stands below the entry object. VemraPulseWrapper.cpp has the start, VemraPulseSending.cpp the way of a
// record.
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/system/Http.h"
#include "engine/system/PerRun.h"
#include "sdk/core/ObjectPool.h"
#include "sdk/services/analytics/pulse/VemraPulseEvent.h"

namespace Harbleck::VemraPulsePackage {

struct TrackOptions {
    OnSendResult callback = {};  // hears of a refusal, or of what came of the first post
    bool trimmed = false;
    bool mandatory = false;       // its callback hears of every post
    bool addToCacheOnly = false;  // until `TrySendCachedEvents`
};

class VemraPulseWrapper : public Component {
public:
    static constexpr int OBJECT_POOL_MAX_SIZE = 100;
    static constexpr size_t CACHE_ELEMENTS_LIMIT = 100;  // records in one post: the newest
    AUTHORED(Component)

    static bool IsInitialized() { return client->initialized; }
    inline static PerRun<Event<>> OnInitialized;
    // None until one is applied; then it stays, and its rules with it.
    static VemraPulseConfig* Config() { return client->config ? &*client->config : nullptr; }
    static EventConfig* GetConfigForEvent(std::string_view name) { return Config() ? Config()->Find(name) : nullptr; }
    // Seconds since the configuration was applied; before that, since the run began. Minimised, it goes on.
    static float RealtimeSinceStartup();

    // --- The player. Both are drawn once and saved. An event is sent by those whose share is at most its rule's.
    static int64_t UserID();
    static double UserPercentage();
    static std::string UserPercentageString() { return DoubleText(UserPercentage()); }
    static void SetUserEventsPercentage(double share);

    // --- Events
    static void TryTrackEvent(std::string_view eventName, const EventParameters& parameters = {},
                              EventType eventType = EventType::defaultEvent, TrackOptions options = {});
    static void TrySendCachedEvents();
    // With the common fields; none until it is initialised.
    static std::optional<VemraPulseEvent> GetEmptyEvent();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnPause(bool paused) override;

private:
    using Record = std::unique_ptr<VemraPulseEvent>;
    using Records = std::vector<Record>;

    struct Client {
        Ref<VemraPulseWrapper> instance;
        std::optional<VemraPulseConfig> config;
        float realtimeOffset = 0;
        DateTime pausedAt;
        double secondsPaused = 0;  // the engine's clock stands still meanwhile
        double userEventsPercentage = 0;
        CommonFields common;
        bool installSourceLoaded = false, deviceIdLoaded = false, initialized = false;
        Records cachedEvents;  // the pending list: not yet at the gate, or back from a post that failed
        Utils::ObjectPool<VemraPulseEvent> eventObjectsPool{std::make_unique<VemraPulseEvent>, nullptr,
                                                            [](VemraPulseEvent& record) { record = {}; }, 0,
                                                            OBJECT_POOL_MAX_SIZE};
    };
    static PerRun<Client> client;

    static float SecondsSinceLaunch();

    // The start
    static void LoadConfig();
    static void OnConfigAnswered(const std::string& url, const HttpAnswer& answer);
    static Sequence OnConfigLoaded(VemraPulseConfig config);
    static void FillCommonFields();

    // The way of a record
    static void SendEvent(Record record);
    static bool CanSendEvent(VemraPulseEvent& record);
    static void PopulateEvent(VemraPulseEvent& record);
    static void SendMultipleEvents();
    static std::string GeneratePostParam(const Records& records);
    static void RequestAsync(const std::string& body, std::function<void(bool success)> callback);
    static void CheckEventResult(Record record, bool success);
};

}  // namespace Harbleck::VemraPulsePackage
