// Passes the SDK's reports and the game's own events to the analytics service VemraPulse, if the game contains it.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/system/PerRun.h"

namespace Harbleck {

// These two types are only named here, since the reports below take them by reference. An
// implementation that reads their fields must include the headers that define them.
struct AppConfigAd;
struct InstallTrackerData;

// The interface between the SDK and the code that talks to the service. All the reports are pure
// virtual, so a new one must also be added to each implementation, and it needs a forwarding
// method in `VemraPulseListener`. The text arguments are views that own nothing: an implementation
// that keeps one beyond the call must copy it.
class IVemraPulseBaseListener {
public:
    using OnResult = std::function<void(int)>;

    virtual ~IVemraPulseBaseListener() = default;
    // `source` is the URL the configuration came from, or `SOURCE_CACHED` or `SOURCE_EMBEDDED`.
    // The time runs from the start of the load strategy, so it includes failed URLs and the waits
    // between retries.
    virtual void TrackConfigLoaded(std::string_view source, int milliseconds) = 0;
    virtual void TrackFPS(int seconds, int totalFps, int minuteFps) = 0;
    virtual void TrackLocationFPS(std::string_view location, int fps) = 0;
    // `callback` can be empty, because `VemraPulse::TrackEvent` passes an empty one by default.
    // Calling an empty `std::function` throws, so test it first.
    virtual void TrackCustomEvent(std::string_view eventName, std::string_view category, std::string_view action,
                                  std::string_view label, std::optional<double> value, OnResult callback) = 0;
    virtual void TrackPageView(std::string_view label, std::optional<int> seconds) = 0;
    virtual void TrackAdLoaded(int milliseconds, bool success, std::string_view failureReason, int attempt,
                               std::string_view network, std::string_view format) = 0;
    virtual void TrackInstall(const InstallTrackerData& install) = 0;
    virtual void TrackAdFinished(std::string_view network, std::string_view source, std::string_view format,
                                 std::string_view location) = 0;
    virtual void TrackAdClick(std::string_view network, std::string_view source, std::string_view format,
                              std::string_view location) = 0;
    virtual void TrackAdMisconfiguration(std::string_view location, const std::vector<AppConfigAd>& ads) = 0;
};

// Reports the SDK's events to the analytics service, once `SetListener` has connected it.
class VemraPulseListener {
public:
    using Listener = IVemraPulseBaseListener;

    // Shares ownership of the listener and releases the previous one. After a null pointer,
    // reports are dropped until another listener is set.
    static void SetListener(std::shared_ptr<Listener> listener) { vemraPulseListener = std::move(listener); }

    static void TrackConfigLoaded(std::string_view source, int milliseconds) {
        Tell(&Listener::TrackConfigLoaded, source, milliseconds);
    }
    static void TrackFPS(int seconds, int totalFps, int minuteFps) {
        Tell(&Listener::TrackFPS, seconds, totalFps, minuteFps);
    }
    static void TrackLocationFPS(std::string_view location, int fps) {
        Tell(&Listener::TrackLocationFPS, location, fps);
    }
    static void TrackCustomEvent(std::string_view eventName, std::string_view category, std::string_view action,
                                 std::string_view label, std::optional<double> value,
                                 const Listener::OnResult& callback) {
        Tell(&Listener::TrackCustomEvent, eventName, category, action, label, value, callback);
    }
    static void TrackPageView(std::string_view label, std::optional<int> seconds) {
        Tell(&Listener::TrackPageView, label, seconds);
    }
    static void TrackAdLoaded(int milliseconds, bool success, std::string_view failureReason, int attempt,
                              std::string_view network, std::string_view format) {
        Tell(&Listener::TrackAdLoaded, milliseconds, success, failureReason, attempt, network, format);
    }
    static void TrackInstall(const InstallTrackerData& install) { Tell(&Listener::TrackInstall, install); }
    static void TrackAdFinished(std::string_view network, std::string_view source, std::string_view format,
                                std::string_view location) {
        // These are all string views, so the compiler wouldn't notice two of them in the wrong
        // order.
        Tell(&Listener::TrackAdFinished, network, source, format, location);
    }
    static void TrackAdClick(std::string_view network, std::string_view source, std::string_view format,
                             std::string_view location) {
        Tell(&Listener::TrackAdClick, network, source, format, location);
    }
    static void TrackAdMisconfiguration(std::string_view location, const std::vector<AppConfigAd>& ads) {
        Tell(&Listener::TrackAdMisconfiguration, location, ads);
    }

private:
    // `Report` is a pointer to one of the interface's methods. The arguments travel by reference
    // up to the call, where a parameter taken by value, such as the callback, is copied.
    template <class Report, class... Args>
    static void Tell(Report report, const Args&... args) {
        // Without a listener the report is dropped, not queued for later.
        if (Listener* listener = vemraPulseListener->get()) (listener->*report)(args...);
    }

    static inline PerRun<std::shared_ptr<Listener>> vemraPulseListener{};
};

// Sends the game's own events to the analytics service.
class VemraPulse {
public:
    // If no listener is set, `callback` is never called, so the game mustn't wait for it.
    static void TrackEvent(std::string_view eventName, std::string_view category, std::string_view action,
                           std::string_view label, std::optional<double> value = {},
                           const IVemraPulseBaseListener::OnResult& callback = {}) {
        VemraPulseListener::TrackCustomEvent(eventName, category, action, label, value, callback);
    }
    static void TrackPageView(std::string_view label, std::optional<int> seconds = {}) {
        VemraPulseListener::TrackPageView(label, seconds);
    }
};

}  // namespace Harbleck
