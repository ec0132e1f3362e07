// One advert of an ad network. It is loaded in advance, and several locations of the game may share it.
#pragma once

#include <string>
#include <string_view>

namespace Harbleck {

class AdLocation;
class AdService;

class AdData {
public:
    static constexpr int STATE_EMPTY = 0, STATE_LOADING = 1, STATE_LOADED = 2;
    static constexpr std::string_view TYPE_INTERSTITIAL = "interstitial",
                                      TYPE_INTERSTITIAL_VIDEO = "interstitial_video", TYPE_STATIC = "static",
                                      TYPE_BANNER = "banner", TYPE_MORE_APPS = "more_apps", TYPE_PANEL = "panel",
                                      TYPE_PLAYABLE = "playable", TYPE_IN_GAME = "in_game";
    static constexpr std::string_view TYPE_VIDEO = "video";  // rewarded video
    static constexpr int DEFAULT_TIMEOUT_LENGHT = 3, LOAD_TIMEOUT = 10;

    AdData(int networkId, std::string key, std::string keyNoComp, std::string type, const AdLocation* location)
        : ad_network_id(networkId),
          key(std::move(key)),
          key_no_comp(std::move(keyNoComp)),
          type(std::move(type)),
          ad_location(location) {}

    const int ad_network_id;
    const std::string key, key_no_comp, type;
    // `ad_location` and `ad_service` stay valid, because ad services and locations are kept until the game ends.
    const AdLocation* ad_location;  // the location that used this advert last
    AdService* ad_service = nullptr;

    int state = STATE_EMPTY;
    bool is_ad_cached = false;  // once true, the advert always counts as loaded
    // seconds until the current load counts as failed or, if none is running, until the next one starts
    double preload_timeout = 0;
    int max_attempts = -1;  // below 0: no limit
    int attempt = 0;        // failed loads since the last success; -1 right after a success
    bool isFailureLogged = false;

    void SetAdService(AdService& service);
    void SetMaxAttempts();
    void UpdateAdLocation(const AdLocation& location) { ad_location = &location; }

    void SetStartedLoading();
    void SetLoaded();
    void SetCached() { is_ad_cached = true; }
    void SetEmpty();
    void SetFailedToLoad() { SetEmpty(); }

    bool CanLoadAd() const { return max_attempts < 0 || attempt < max_attempts; }
    // Whether the advert is loaded and its ad network can show it now.
    bool IsReady() const;
    // The duration of the last load, whether it succeeded or not.
    int LoadTimeInMS() const { return load_time; }
    // Seconds to wait after this many failed loads: 0, 3, 6, 12, …
    static int GetTimeoutLenght(int iteration);

private:
    void MeasureLoadTime();

    double load_start = 0;
    int load_time = 0;
};

}  // namespace Harbleck
