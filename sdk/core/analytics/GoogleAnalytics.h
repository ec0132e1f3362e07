// The game passes its events and page views to this class. It isn't connected to any service, so nothing is sent.
#pragma once

#include <string>
#include <string_view>

namespace Harbleck {

class GoogleAnalytics {
public:
    // Whether the external analytics client may collect events in the player's country. If the configuration's list of
    // excluded countries is empty, no country is allowed.
    static bool CanSendEvent();

    static std::string GenerateUserAgent() { return ""; }
    static void TrackGlobalSession() {}
    static void TrackPageview(std::string_view /*page*/) {}
    static void TrackEvent(std::string_view /*category*/, std::string_view /*action*/, std::string_view /*label*/,
                           int /*value*/) {}
};

}  // namespace Harbleck
