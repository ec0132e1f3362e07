/*
 * Decides from the configuration and the player's country whether events may be collected. Both
 * sides are lowercased, so "DE" matches an entry "de".
 */
#include "sdk/core/analytics/GoogleAnalytics.h"

#include "engine/system/Text.h"
#include "sdk/core/config/AppConfig.h"

namespace Harbleck {

bool GoogleAnalytics::CanSendEvent() {
    const AppConfigSettings& settings = AppConfig::Settings();
    if (settings.ga_disabled || settings.ga_disabled_countries.empty()) return false;
    return !Text::Lists(Text::Lower(settings.ga_disabled_countries), ';', Text::Lower(AppConfig::Info().country));
}

}  // namespace Harbleck
