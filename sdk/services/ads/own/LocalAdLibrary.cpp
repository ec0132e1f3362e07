/*
 * Simulates loading, caching and showing with two sets of formats. `Load` fills `loaded` and, if
 * the settings allow it, `cached`; the show methods check these sets before they open a card.
 * Every outcome goes through `Tell`, which passes it to the listeners of that format.
 */
#include "sdk/services/ads/own/LocalAdLibrary.h"

#include "engine/system/Background.h"
#include "engine/system/Setting.h"

namespace Harbleck::Ads {
namespace {

Setting<AdSupply> ownAds{"own-ads", AdSupply::Fill};

constexpr const char* LIBRARY_LINE = "ad library";
constexpr const char* NETWORK_NAME = "VemraAds";
constexpr Vector2 PANEL_CORNER{1, 0};

// Rewarded videos and video interstitials share the same loaded video.
AdFormat StockOf(AdFormat format) {
    return format == AdFormat::VideoInterstitial ? AdFormat::Video : format;
}

}  // namespace

void LocalAdLibrary::Init() {
    if (ownAds == AdSupply::StartError) throw std::runtime_error("The ad library could not start");
}

bool LocalAdLibrary::IsOn(AdSetting setting) const {
    const auto found = settings.find(setting);
    // Only a stored bool `true` counts. A missing setting, `false` or the int 1 means off, because
    // variants of different types are unequal.
    return found != settings.end() && found->second == AdSettingValue(true);
}

void LocalAdLibrary::Tell(AdFormat format, AdEvent event, const std::string& error) {
    if (IsOn(AdSetting::SetDebugMode)) Print(std::string(NameOf(format)), std::string(NameOf(event)));
    // Several listeners may be registered for one format, and each gets its own call.
    for (const auto& [heard, listener] : listeners)
        if (heard == format) Background::Run(LIBRARY_LINE, std::bind_front(listener, event, error));
}

void LocalAdLibrary::Print(const std::string& tag, const std::string& message) {
    // Without a logger the message is dropped. Tag "a" and message "b" give "a: b".
    if (logger) Background::Run(LIBRARY_LINE, std::bind_front(logger, tag + ": " + message));
}

void LocalAdLibrary::Load(AdFormat format) {
    if (ownAds == AdSupply::NoFill) return Tell(format, AdEvent::NoFill);
    if (ownAds == AdSupply::LoadError) return Tell(format, AdEvent::Error, "TIMEOUT_ERROR");
    // Loading twice still leaves one advert, since this is a set. The events name the requested
    // format, not the shared stock.
    loaded.insert(StockOf(format));
    Tell(format, AdEvent::Loaded);

    const bool isPicture = format == AdFormat::Static;
    if (format == AdFormat::Panel) return;
    // Panels are never cached. Static adverts have their own setting, while playables and both
    // video formats follow the video setting.
    if (!IsOn(isPicture ? AdSetting::SetAutoCacheStaticState : AdSetting::SetAutoCacheVideoState)) return;
    cached.insert(StockOf(format));
    Tell(format, AdEvent::Cached);
}

// --- Showing

bool LocalAdLibrary::MayShow(AdFormat format, bool isThere) {
    // A missing advert gives "NOT_LOADED" even under `ShowError`. "PLAYBACK_ERROR" needs one that
    // is there.
    if (isThere && ownAds != AdSupply::ShowError) return true;
    Tell(format, AdEvent::Error, isThere ? "PLAYBACK_ERROR" : "NOT_LOADED");
    return false;
}

void LocalAdLibrary::Show(AdFormat format) {
    // `erase` returns 1 or 0 and removes the advert even if showing then fails. After one
    // `Load(Video)`, `Show(VideoInterstitial)` finds the advert, but a following `Show(Video)`
    // reports "NOT_LOADED".
    if (MayShow(format, loaded.erase(StockOf(format)))) Open(format);
}

void LocalAdLibrary::ShowCached(AdFormat format) {
    // The cached advert isn't removed, so it can be shown repeatedly.
    if (MayShow(format, cached.contains(StockOf(format)))) Open(format);
}

void LocalAdLibrary::Open(AdFormat format) {
    AdCard* card = AdCard::ShowLarge(NETWORK_NAME, AdvertText(format));
    if (!card) return Tell(format, AdEvent::Error, "ALREADY_SHOWING");
    // The handlers capture `this`, so the library must outlive the card.
    card->OnClicked.Add([this, format] { Tell(format, AdEvent::Clicked); });
    card->OnClosed.Add([this, format] { Tell(format, AdEvent::Closed); });
    // Static adverts send no `Completed`; `AdImplementation` counts them as watched once they
    // open.
    if (format != AdFormat::Static) card->OnWatched.Add([this, format] { Tell(format, AdEvent::Completed); });
    Tell(format, AdEvent::Opened);
}

void LocalAdLibrary::ShowPanel(bool animated, AdOffset offset) {
    // The panel stays in `loaded`, so it can be shown again after hiding without a new load.
    if (!MayShow(AdFormat::Panel, loaded.contains(AdFormat::Panel))) return;
    // The previous panel is closed first, so that panels don't pile up.
    HidePanel(animated);
    panel = AdCard::ShowSmall(NETWORK_NAME, AdvertText(AdFormat::Panel), PANEL_CORNER, Vector2(offset.x, offset.y));
    panel->OnClicked.Add([this] { Tell(AdFormat::Panel, AdEvent::Clicked); });
    Tell(AdFormat::Panel, AdEvent::Opened);
}

void LocalAdLibrary::HidePanel(bool) {
    if (panel) panel->Close();
}

std::string LocalAdLibrary::AdvertText(AdFormat format) const {
    // With campaign "c1", ", campaign c1" follows the format's name.
    return std::string(NameOf(format)) + (campaign.empty() ? "" : ", campaign " + campaign);
}

}  // namespace Harbleck::Ads
