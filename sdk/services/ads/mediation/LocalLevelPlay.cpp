/*
 * Each factory method packs a format name, an ad unit id and a listener into a `LocalUnit`, and
 * the advert object reports everything through it. Loading sets a flag in the advert object, and
 * showing needs that flag to open a card. The card's clicks, rewards and closing then reach the
 * listener through handlers that are added once the card is open. `mediatedAds` is tested
 * separately at the start, at each load and at each show, so every stage can be made to fail by
 * itself.
 */
#include "sdk/services/ads/mediation/LocalLevelPlay.h"

#include "engine/system/Background.h"
#include "engine/system/Crypto.h"
#include "engine/system/Setting.h"
#include "sdk/core/ads/AdCard.h"

namespace Harbleck::IronSourceMediation {
namespace {

using enum LevelPlayAdEvent;

Setting<AdSupply> mediatedAds{"mediated-ads", AdSupply::Fill};

constexpr const char* CLIENT_LINE = "mediation client";
constexpr const char* CLIENT_NAME = "LevelPlay";
constexpr int NO_FILL = 1, NO_CONNECTION = 2, NOT_SHOWN = 3;

// Sends the events of a full-screen advert or a banner. The event handlers of an `AdCard` keep copies of this object,
// because the card may outlive the advert.
struct LocalUnit {
    std::string format, id;
    LevelPlayAdListener listener;

    void Tell(LevelPlayAdEvent event, int errorCode = 0) const {
        // Code 0 means no failure and adds no text. For format "Banner", id "b1" and code 2, the
        // listener gets "Banner b1, error 2".
        const std::string failure = errorCode ? ", error " + std::to_string(errorCode) : "";
        // `std::bind_front` stores copies of the callback and the advert's data, so the waiting
        // call doesn't depend on this object.
        Background::Run(CLIENT_LINE, std::bind_front(listener.OnEvent, event,
                                                     LevelPlayAdInfo{format + " " + id + failure, errorCode}));
    }
    std::function<void()> Telling(LevelPlayAdEvent event) const {
        return [*this, event] { Tell(event); };
    }

    bool Load() const {
        // Only these two values make loading fail. With `ShowError` the load succeeds, and the
        // failure appears later in `ShowAd`.
        const int failure = mediatedAds == AdSupply::NoFill      ? NO_FILL
                            : mediatedAds == AdSupply::LoadError ? NO_CONNECTION
                                                                 : 0;
        Tell(failure ? OnAdLoadFailed : OnAdLoaded, failure);
        return !failure;
    }

    // Reports that the advert is displayed or, if `card` is null, that displaying it has failed. The impression has no
    // revenue, since nobody pays for these adverts.
    bool Display(AdCard* card, const std::string& placement) const {
        Tell(card ? OnAdDisplayed : OnAdDisplayFailed, card ? 0 : NOT_SHOWN);
        if (!card) return false;
        card->OnClicked.Add(Telling(OnAdClicked));
        // Each display gets a new GUID, so two impressions of the same ad unit can be told apart.
        const LevelPlayImpressionData impression{Crypto::NewGuid(), placement, "local", id, id, format, std::nullopt};
        Background::Run(CLIENT_LINE, std::bind_front(listener.OnAdImpressionDataReady, impression));
        return true;
    }
};

class LocalFullScreenAd : public LevelPlayFullScreenAd {
public:
    LocalFullScreenAd(LocalUnit unit, bool rewards) : unit(std::move(unit)), rewards(rewards) {}

    bool IsAdReady() const override { return isReady; }
    // The flag takes the result of the latest load, so a failed reload also clears an earlier
    // success.
    void LoadAd() override { isReady = unit.Load(); }
    void ShowAd(const std::string& placementName) override {
        // The exchange stands first so that each call uses up the loaded advert, even when
        // `ShowError` then prevents the display. A second call without a new load reports
        // `NOT_SHOWN`.
        const bool opens = std::exchange(isReady, false) && mediatedAds != AdSupply::ShowError;
        AdCard* card = opens ? AdCard::ShowLarge(CLIENT_NAME, unit.format + ", " + placementName) : nullptr;
        // The card is null after a failure, so the handlers below may only be added past this
        // point.
        if (!unit.Display(card, placementName)) return;
        if (rewards) card->OnWatched.Add(unit.Telling(OnAdRewarded));
        card->OnClosed.Add(unit.Telling(OnAdClosed));
    }

private:
    const LocalUnit unit;
    const bool rewards;
    bool isReady = false;
};

// A banner stays loaded when it is shown, unlike a full-screen advert, so it can be hidden and
// shown again without another load.
class LocalBannerAd : public LevelPlayBannerAd {
public:
    LocalBannerAd(LocalUnit unit, Config config) : unit(std::move(unit)), config(std::move(config)) {}

    void LoadAd() override {
        isLoaded = unit.Load();
        if (isLoaded && config.displayOnLoad) ShowAd();
    }
    void ShowAd() override {
        // While a card is open, a repeated call or a reload with `displayOnLoad` neither opens a
        // second card nor reports another impression. A card that is already closing doesn't block
        // a new one.
        if (card && !card->IsDying()) return;
        // `TopCenter` gives (0.5, 1), and any other position gives (0.5, 0).
        const Vector2 edge{0.5f, config.position == LevelPlayBannerPosition::TopCenter ? 1 : 0};
        const bool opens = isLoaded && mediatedAds != AdSupply::ShowError;
        card = opens ? AdCard::ShowSmall(CLIENT_NAME, unit.format, edge) : nullptr;
        unit.Display(card, config.placementName);
    }
    void HideAd() override {
        if (card) card->Close();
    }
    void DestroyAd() override {
        HideAd();
        // After this, `ShowAd` reports a failure until a load succeeds again.
        isLoaded = false;
    }

private:
    const LocalUnit unit;
    const Config config;
    bool isLoaded = false;
    Ref<AdCard> card;
};

}  // namespace

void LocalLevelPlay::SetSegment(const LevelPlaySegment& segment) {
    // The segment is recorded as ordinary metadata: first the creation date, then one "key=value"
    // entry for each custom value.
    SetMetaData("UserCreationDate", std::to_string(segment.UserCreationDate));
    for (const auto& [key, value] : segment.custom) SetMetaData(key, value);
}

void LocalLevelPlay::Init(const std::string& appKey, std::function<void()> onInitSuccess,
                          std::function<void(std::string)> onInitFailed) {
    told.push_back("Init=" + appKey);
    // Exactly one of the two callbacks is run. The other failure values let the start succeed and
    // take effect at loading or showing.
    if (mediatedAds == AdSupply::StartError)
        Background::Run(CLIENT_LINE, std::bind_front(std::move(onInitFailed), "The client could not start"));
    else
        Background::Run(CLIENT_LINE, std::move(onInitSuccess));
}

std::unique_ptr<LevelPlayFullScreenAd> LocalLevelPlay::CreateInterstitialAd(const std::string& adUnitId,
                                                                            LevelPlayAdListener listener) {
    return std::make_unique<LocalFullScreenAd>(LocalUnit{"Interstitial", adUnitId, std::move(listener)}, false);
}

std::unique_ptr<LevelPlayFullScreenAd> LocalLevelPlay::CreateRewardedAd(const std::string& adUnitId,
                                                                        LevelPlayAdListener listener) {
    // `true` adds the reward event when the card has been watched. Interstitials pass `false` and
    // never send it.
    return std::make_unique<LocalFullScreenAd>(LocalUnit{"Rewarded", adUnitId, std::move(listener)}, true);
}

std::unique_ptr<LevelPlayBannerAd> LocalLevelPlay::CreateBannerAd(const std::string& adUnitId,
                                                                  const LevelPlayBannerAd::Config& config,
                                                                  LevelPlayAdListener listener) {
    return std::make_unique<LocalBannerAd>(LocalUnit{"Banner", adUnitId, std::move(listener)}, config);
}

}  // namespace Harbleck::IronSourceMediation
