// Sends analytics events to the server that `--set analytics-host=…` names. The server's rules decide which events are
// sent. Events are queued until the rules, the player's A/B test, the install referrer and the device's id are known.
// If a request fails, its events are sent again with the next one.
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/system/Http.h"
#include "engine/system/PerRun.h"
#include "sdk/core/ObjectPool.h"
#include "sdk/services/analytics/pulse/VemraPulseEvent.h"

namespace Harbleck::VemraPulsePackage {

struct TrackOptions {
    // called with the reason if the event is refused, otherwise with the first request's result
    OnSendResult callback = {};
    bool trimmed = false;
    // for an event that the caller sends again in each session until the server has received it. Every attempt sends
    // the same text and calls `callback`.
    bool mandatory = false;
    bool addToCacheOnly = false;  // queues the event until `TrySendCachedEvents` is called
};

class VemraPulseWrapper : public Component {
public:
    static constexpr int OBJECT_POOL_MAX_SIZE = 100;
    // A request contains at most this many events. If more are waiting, the oldest are dropped.
    static constexpr size_t CACHE_ELEMENTS_LIMIT = 100;
    AUTHORED(Component)

    static bool IsInitialized() { return client->initialized; }
    inline static PerRun<Event<>> OnInitialized;
    // Null until a configuration has been loaded, which then stays for the whole session.
    static VemraPulseConfig* Config() { return client->config ? &*client->config : nullptr; }
    static EventConfig* GetConfigForEvent(std::string_view name) { return Config() ? Config()->Find(name) : nullptr; }
    // Counts the seconds since the game was started, and begins again at 0 when the configuration has been loaded.
    // Includes the time while the game is minimised.
    static float RealtimeSinceStartup();

    // --- Player. Both values are random and saved. The percentage decides which events this player sends.
    static int64_t UserID();
    static double UserPercentage();
    static std::string UserPercentageString() { return DoubleText(UserPercentage()); }
    static void SetUserEventsPercentage(double share);

    // --- Events
    static void TryTrackEvent(std::string_view eventName, const EventParameters& parameters = {},
                              EventType eventType = EventType::defaultEvent, TrackOptions options = {});
    static void TrySendCachedEvents();
    // An event with only the common fields, such as the player's id. `nullopt` until the client is initialised.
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
        double secondsPaused = 0;  // seconds while the game was minimised, which the engine's clock doesn't include
        double userEventsPercentage = 0;
        CommonFields common;
        bool installSourceLoaded = false, deviceIdLoaded = false, initialized = false;
        Records cachedEvents;  // events that `CanSendEvent` hasn't checked yet, or whose request has failed
        Utils::ObjectPool<VemraPulseEvent> eventObjectsPool{std::make_unique<VemraPulseEvent>, nullptr,
                                                            [](VemraPulseEvent& record) { record = {}; }, 0,
                                                            OBJECT_POOL_MAX_SIZE};
    };
    static PerRun<Client> client;

    static float SecondsSinceLaunch();

    // --- Initialisation (VemraPulseWrapper.cpp)
    static void LoadConfig();
    static void OnConfigAnswered(const std::string& url, const HttpAnswer& answer);
    static Sequence OnConfigLoaded(VemraPulseConfig config);
    static void FillCommonFields();

    // --- Sending (VemraPulseSending.cpp)
    static void SendEvent(Record record);
    static bool CanSendEvent(VemraPulseEvent& record);
    static void PopulateEvent(VemraPulseEvent& record);
    static void SendMultipleEvents();
    static std::string GeneratePostParam(const Records& records);
    static void RequestAsync(const std::string& body, std::function<void(bool success)> callback);
    static void CheckEventResult(Record record, bool success);
};

}  // namespace Harbleck::VemraPulsePackage
