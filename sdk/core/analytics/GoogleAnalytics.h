// Where the game hands in its events and page views. No service stands behind it: nothing leaves the machine.
#pragma once

#include <string_view>

class GoogleAnalytics {
public:
    static void TrackPageview(std::string_view /*page*/) {}
    static void TrackEvent(std::string_view /*category*/, std::string_view /*action*/, std::string_view /*label*/,
                           int /*value*/) {}
};
