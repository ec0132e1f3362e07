// Two interfaces for asking the player's consent to data collection. This game uses neither of them.
#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

namespace Harbleck {

// What `ConsentPackage` needs from a library that shows the pop-ups. It's held by a `shared_ptr`,
// so the caller may keep a pointer of its own.
class IConsentPackageImplementation {
public:
    virtual ~IConsentPackageImplementation() = default;
    virtual bool CanShowSettingsPopup() const = 0;
    virtual void ShowConsentPopup() = 0;
    virtual void ShowSettingsPopup() = 0;

    // `ConsentPackage` hands out this very object by reference, so subscriptions last no longer
    // than the implementation that owns it.
    Event<bool> OnCanShowSettingsValueChanged;
};

// Shows the pop-ups for the player's consent. Does nothing before `SetConsentPackageImplementation` is called.
class ConsentPackage {
public:
    // A second call replaces the first implementation, but handlers on the old one's event don't
    // move to the new one. A null pointer brings back the state without an implementation.
    static void SetConsentPackageImplementation(std::shared_ptr<IConsentPackageImplementation> package) {
        impl = std::move(package);
    }

    static bool CanShowSettingsPopup() { return *impl && (*impl)->CanShowSettingsPopup(); }
    // The event returned depends on whether an implementation is set at the time of the call. A
    // handler added earlier sits on `neverRaised` and hears nothing from the implementation, so
    // set that first.
    static Event<bool>& OnCanShowSettingsValueChanged() {
        static PerRun<Event<bool>> neverRaised;
        return *impl ? (*impl)->OnCanShowSettingsValueChanged : *neverRaised;
    }
    static void ShowConsentPopup() {
        if (*impl) (*impl)->ShowConsentPopup();
    }
    static void ShowSettingsPopup() {
        if (*impl) (*impl)->ShowSettingsPopup();
    }

private:
    static inline PerRun<std::shared_ptr<IConsentPackageImplementation>> impl{};
};

// For iOS, where an app needs the player's permission for tracking. In this game, the callbacks are never called.
class ATTRequest {
public:
    using ATTRequestResponse = std::function<void(std::string_view status)>;
    using ATTStatusResponse = std::function<void(std::string_view status)>;

    static constexpr std::string_view ATT_MESSAGE =
        "By allowing tracking, we'll be able to continue developing the game and improving your in-game experience, "
        "including better tailored-ads";
    // The first four are named after the cases of Apple's `ATTrackingManager.AuthorizationStatus`.
    // The last two have no counterpart there.
    static constexpr std::string_view ATT_CALLBACK_AUTHORIZED = "ATTrackingManagerAuthorizationStatusAuthorized";
    static constexpr std::string_view ATT_CALLBACK_DENIED = "ATTrackingManagerAuthorizationStatusDenied";
    static constexpr std::string_view ATT_CALLBACK_RESTRICTED = "ATTrackingManagerAuthorizationStatusRestricted";
    static constexpr std::string_view ATT_CALLBACK_NOT_DETERMINED = "ATTrackingManagerAuthorizationStatusNotDetermined";
    static constexpr std::string_view ATT_CALLBACK_IOS_LOWER_THAN_14 = "iOSVersionLowerThan14";
    static constexpr std::string_view ATT_CALLBACK_NOT_SUPPORTED = "ATTrackingManagerNotSupported";

    // Keeps a single callback, so a new request replaces the one before.
    static void Request(ATTRequestResponse callback) { att_request_response = std::move(callback); }
    static void GetStatus(ATTStatusResponse callback) { att_status_response = std::move(callback); }

private:
    static inline PerRun<ATTRequestResponse> att_request_response{};
    static inline PerRun<ATTStatusResponse> att_status_response{};
};

}  // namespace Harbleck
