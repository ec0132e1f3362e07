/*
 * Moves an advert between empty, loading and loaded, and sets the timeout that belongs to the new
 * state. Failed loads raise `attempt`, which lengthens the wait before the next load, while a
 * success resets it.
 */
#include "sdk/core/ads/AdData.h"

#include "engine/system/Clock.h"
#include "sdk/core/ads/AdService.h"

namespace Harbleck {

void AdData::SetAdService(AdService& service) {
    ad_service = &service;
    SetMaxAttempts();
}

void AdData::SetMaxAttempts() {
    // Types without a line here, such as static or playable adverts, keep the initial -1 and so
    // have no limit.
    if (type == TYPE_INTERSTITIAL) max_attempts = ad_service->max_interstitial_attempts;
    if (type == TYPE_INTERSTITIAL_VIDEO) max_attempts = ad_service->max_interstitial_video_attempts;
    if (type == TYPE_VIDEO) max_attempts = ad_service->max_rewarded_video_attempts;
    if (type == TYPE_PANEL) max_attempts = ad_service->max_panel_attempts;
    if (type == TYPE_BANNER) max_attempts = ad_service->max_banner_attempts;
    if (type == TYPE_IN_GAME) max_attempts = ad_service->max_in_game_attempts;
}

void AdData::SetStartedLoading() {
    state = STATE_LOADING;
    preload_timeout = LOAD_TIMEOUT;
    load_start = Clock::RealTime();
}

void AdData::SetLoaded() {
    state = STATE_LOADED;
    attempt = -1;  // `SetEmpty` makes this 0 after the advert was shown, so the next load starts without a delay
    isFailureLogged = false;
    MeasureLoadTime();
}

void AdData::SetEmpty() {
    state = STATE_EMPTY;
    // Counts first, then looks up the delay: after a success, -1 becomes 0 and there is no wait;
    // after a first failure, 0 becomes 1 and the wait is 3 seconds.
    preload_timeout = GetTimeoutLenght(++attempt);
    MeasureLoadTime();
}

void AdData::MeasureLoadTime() {
    load_time = int((Clock::RealTime() - load_start) * 1000);
}

bool AdData::IsReady() const {
    return (state == STATE_LOADED || is_ad_cached) && ad_service && ad_service->CanShowAd(*this);
}

int AdData::GetTimeoutLenght(int iteration) {
    constexpr int MOST_DOUBLINGS = 29;  // a delay of 3 seconds, doubled 30 times, would overflow an int
    // Iteration 4 gives 3 << 3 = 24 seconds.
    return iteration <= 0 ? 0 : DEFAULT_TIMEOUT_LENGHT << std::min(iteration - 1, MOST_DOUBLINGS);
}

}  // namespace Harbleck
