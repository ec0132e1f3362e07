/*
 * Turns the named messages of the ad library on iOS into calls of the listeners that `VemraAdsIOS`
 * has stored. `DelegateEventHandler` hands each message to the main thread, where `Dispatch`
 * compares its name first with two fixed names and then with the table of advert events. A name
 * that matches nothing, or whose listener is null, is ignored.
 */
#include "sdk/services/ads/own/OtherPlatforms.h"

#include "sdk/core/MainThreadExecutor.h"
#include "sdk/core/SDKDebug.h"

namespace Harbleck::Ads {
namespace {

// Endings of the event names, indexed by `AdEvent`. Empty if the advert format has no such event.
using Endings = std::array<std::string_view, 8>;
constexpr Endings OF_FILMS = {"LOADED", "CACHED", "OPENED", "CLICKED", "COMPLETED", "CLOSED", "NOFILL", "ERROR"};
constexpr struct {
    AdFormat format;
    std::string_view beginning;
    Endings endings;
} EVENT_NAMES[] = {
    {AdFormat::Panel, "PANEL_", {"LOADED", "", "SHOW", "CLICK", "", "", "NOFILL", "ERROR"}},
    {AdFormat::Playable, "PLAYABLE_", OF_FILMS},
    {AdFormat::Static, "INTERSTITIAL_", {"LOADED", "CACHED", "OPENED", "CLICKED", "", "CLOSED", "NOFILL", "ERROR"}},
    {AdFormat::Video, "REWARDED_VIDEO_", OF_FILMS},
    {AdFormat::VideoInterstitial, "INTERSTITIAL_VIDEO_", OF_FILMS},
};

}  // namespace

// Both strings are moved into the closure, so they stay valid even if it runs after this function
// has returned.
void IOSDelegateParser::DelegateEventHandler(std::string level, std::string message) {
    MainThreadExecutor::Execute([level = std::move(level), message = std::move(message)] { Dispatch(level, message); });
}

void IOSDelegateParser::Dispatch(const std::string& level, const std::string& message) {
    const auto& [ofFormat, logger, conversions] = *listeners;
    if (level == "MESSAGE_LOGGED" && logger) logger->OnLog(message);
    if (level == "CONVERSION_MODEL_UPDATED" && conversions) conversions->OnConversionUpdate();
    for (const auto& [format, beginning, endings] : EVENT_NAMES) {
        IAdEventListener* listener = ofFormat[size_t(format)];
        // A bare "PANEL_" must be skipped, because its empty rest would match the empty ending at
        // index 1.
        if (!listener || !level.starts_with(beginning) || level == beginning) continue;
        // "INTERSTITIAL_VIDEO_LOADED" also begins with "INTERSTITIAL_", but the rest
        // "VIDEO_LOADED" isn't an ending of that format, so only `VideoInterstitial` gets the
        // event.
        const auto found = std::ranges::find(endings, level.substr(beginning.size()));
        if (found == endings.end()) continue;
        // The position is the event: "PANEL_SHOW" leaves "SHOW" at index 2, which becomes
        // `AdEvent(2)`.
        const auto event = AdEvent(found - endings.begin());
        listener->OnAdEvent(event, event == AdEvent::Error ? message : "");
    }
}

std::optional<ConversionModel> VemraAdsIOS::GetConversionModel() {
    const std::string json = GetConversionModelJson();
    Utils::Debug::SDKDebug::Log(Utils::Debug::SDKDebug::VemraAds, "VEMRAADS, got json:\n" + json);
    return ConversionModel::Parse(json);
}

}  // namespace Harbleck::Ads
