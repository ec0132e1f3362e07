// Where the game hands in its events and page views. No service stands behind it: nothing leaves the machine.
#pragma once

#include <string>
#include <string_view>

namespace Harbleck {

class GoogleAnalytics {
public:
    // Whether the outside client may collect: only if the configuration names countries where it may not, and the
    // player's is none of them.
    static bool CanSendEvent();

    static std::string GenerateUserAgent() { return ""; }
    static void TrackGlobalSession() {}
    static void TrackPageview(std::string_view /*page*/) {}
    static void TrackEvent(std::string_view /*category*/, std::string_view /*action*/, std::string_view /*label*/,
                           int /*value*/) {}
};

}  // namespace Harbleck
