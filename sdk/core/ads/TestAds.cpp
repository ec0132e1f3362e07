/*
 * Simulates an ad network, so that adverts can be loaded, shown and closed without a real one.
 * `TestAdsWrapper` finishes loading after a random wait; its `ShowAd` opens a panel directly but
 * leaves a card to a later `Update`. `TestAdsController`, of which one instance stays, owns the
 * card. The card's buttons and the back key all end in `CloseAd`, which passes the result to the
 * wrapper through the close callback.
 */
#include "sdk/core/ads/TestAds.h"

#include "engine/app/App.h"
#include "engine/draw/Screen.h"
#include "sdk/core/analytics/VemraPulse.h"
#include "sdk/debug/console/DebugConsole.h"

namespace Harbleck {

static bool IsShownAsCard(const AdData& ad) {
    return ad.type == AdData::TYPE_INTERSTITIAL || ad.type == AdData::TYPE_INTERSTITIAL_VIDEO ||
           ad.type == AdData::TYPE_VIDEO;
}

// --- The fake network

AppConfigAdNetwork TestAdsWrapper::GetAdnetworkParameters() {
    AppConfigAdNetwork network{SERVICE_TEST_ADS, "testads", "Test Ads", {}};
    // With both set, neither of the checks on settings in `ReadNetwork` turns this network away.
    network.settings.enabled = network.settings.allow_no_comp = true;
    return network;
}

void TestAdsWrapper::Init() {
    state = STATE_ENABLED;
}

bool TestAdsWrapper::LoadAd(AdData& ad, const AdPreferences&) {
    if (ad.state != AdData::STATE_EMPTY) return false;
    ad.SetStartedLoading();
    // Other types never finish loading here; `LoadWhenDue` empties an advert that is still loading
    // when its timeout runs out.
    if (!IsShownAsCard(ad) && ad.type != AdData::TYPE_PANEL) return false;
    StartTask(FinishLoading(&ad));
    return true;
}

// `this` and `ad` stay valid, because ad services and their adverts are kept until the game ends.
Sequence TestAdsWrapper::FinishLoading(AdData* ad) {
    co_await RandomLoadTime;
    // This call gets only the type, so whether the advert was loaded is read from its own state
    // afterwards.
    SetAdLoaded(std::nullopt, ad->type);
    VemraPulseListener::TrackAdLoaded(ad->LoadTimeInMS(), ad->state == AdData::STATE_LOADED, "", ad->attempt, title,
                                      ad->type);
}

bool TestAdsWrapper::ShowAd(AdData& ad) {
    AdService::ShowAd(ad);
    TestAdsController* controller = TestAdsController::Instance();
    if (!controller) return false;
    // A panel doesn't set STATE_SHOWING_AD here, so `WatchAdvert` finds nothing showing and soon
    // enables the ad system again while the panel stays.
    if (ad.type == AdData::TYPE_PANEL) {
        controller->ShowPanelAd();
        return true;
    }
    if (!IsShownAsCard(ad)) return false;
    // Set this for each advert, since several `TestAdsWrapper`s may share the controller.
    controller->SetCloseCallback([this](bool completed) { AdCompleted(completed); });
    // `WatchAdvert` relies on this state: without it, the advert would count as ended in the next
    // update.
    state = STATE_SHOWING_AD;
    try_show_ad = true;
    tries_counter = 0;
    ad.SetEmpty();
    UpdateSessionAdStats(EVENT_SHOW, ad.type);
    return true;
}

void TestAdsWrapper::HidePanelAd(bool) {
    if (TestAdsController* controller = TestAdsController::Instance()) controller->HidePanelAd();
}

void TestAdsWrapper::Update() {
    if (try_show_ad) TryShowAd();
}

void TestAdsWrapper::TryShowAd() {
    // Waits for the location, but not for ever. The counter is compared before it is raised, so a
    // limit of 3 would let three updates pass and go ahead in the fourth, with "undefined" as
    // texts.
    if (!location_showing && tries_counter++ < TRIES_LIMIT) return;
    try_show_ad = false;
    TestAdsController* controller = TestAdsController::Instance();
    // Without a controller there is no card for the player to close, so the advert is reported as
    // not completed.
    if (!controller) return AdCompleted(false);
    if (!location_showing) return controller->ShowAd("undefined", "undefined");
    controller->ShowAd(location_showing->ad->type, location_showing->keyword.getKeyword());
}

// --- The card

void TestAdsEvents::CloseCompleted() {
    if (TestAdsController* controller = TestAdsController::Instance()) controller->CloseAd(true);
}

void TestAdsEvents::CloseNotCompleted() {
    if (TestAdsController* controller = TestAdsController::Instance()) controller->CloseAd(false);
}

void TestAdsController::OnCreate() {
    // A further controller removes itself, and the first one stays in use.
    if (Instance()) return Destroy();
    instance = this;
    PlacePanel(1);
}

void TestAdsController::OnUpdate() {
    if (showPanel && Utils::Debug::Console::DebugConsole::ConsoleOpen())
        PlacePanel(float(std::max(Screen::Width(), Screen::Height())) / 1280);
}

// Measures back from the screen's far corner. At 1920 by 1080, `OnUpdate` passes 1920 / 1280 =
// 1.5, so a panel 300 wide with an offset of 20 would start at 1920 - 320 * 1.5 = 1440.
void TestAdsController::PlacePanel(float multiplier) {
    position = Screen::Size() - (panelAdSize + offset) * multiplier;
}

void TestAdsController::ShowAd(std::string_view adType, std::string_view adLocation) {
    // A card that is still open is reused with new texts, so the back handler is added once per
    // card.
    if (!testAdsReferences) {
        testAdsReferences = Copy(test_ad_template);
        App::OnBackCaught->Add(testAdsReferences.Get(), [this] { CloseAd(false); });
    }
    // Keep the test advert when the scene changes, since only the player can close it.
    testAdsReferences->Object()->Survive();
    testAdsReferences->textAdLocationName->SetText(adLocation);
    testAdsReferences->textAdTypeName->SetText(adType);
}

void TestAdsController::CloseAd(bool completed) {
    // Cleared before anything else, so that a second close finds no card and the callback runs
    // once.
    const Ref<TestAdsReferences> card = std::exchange(testAdsReferences, nullptr);
    if (!card) return;  // already closed, for example by another finger
    App::OnBackCaught->Remove(card.Get());
    card->Object()->Destroy();
    // Called last, when the old card is gone, so an advert started by the callback gets a new
    // card.
    if (close_callback) close_callback(completed);
}

}  // namespace Harbleck
