// Ids of ad networks, and other definitions that are the same in every game with this SDK. This game uses only a few of
// the networks.
#pragma once

#include <string>
#include <vector>

#include "engine/app/Desktop.h"

#include "engine/system/Fields.h"

namespace Harbleck {

// The values of "ad_network_id" in the configuration.
struct AdNetworkIds {
    static constexpr int SERVICE_CHARTBOOST = 1, SERVICE_INMOBI = 2, SERVICE_SUPER_AWESOME = 3, SERVICE_KIDOZ = 4,
                         SERVICE_AD_MOB = 5, SERVICE_APP_LOVIN = 6, SERVICE_IRONSOURCE = 7, SERVICE_FYBER = 8,
                         SERVICE_AERSERV = 9, SERVICE_AD_COLONY = 10, SERVICE_HEYZAP = 11, SERVICE_OGURY = 12,
                         SERVICE_FLYMOB = 13, SERVICE_REVMOB = 14, SERVICE_VUNGLE = 15, SERVICE_NETWORK_16 = 16,
                         SERVICE_VEMRAADS = 17, SERVICE_POPJAM = 18, SERVICE_PLAYABLE = 19, SERVICE_STARTAPP = 20,
                         SERVICE_HUAWEI = 21, SERVICE_GRAVITE = 22, SERVICE_MINTEGRAL = 23, SERVICE_ODEEO_PLAYON = 24,
                         SERVICE_PLAYWIRE = 25, SERVICE_FACEBOOK = 26, SERVICE_PANGLE = 27, SERVICE_NO_FILL = 28,
                         SERVICE_ORGANIC = 29, SERVICE_AD_WORDS = 30, SERVICE_SANPCHAT = 31, SERVICE_LIFTOFF = 32,
                         SERVICE_VEMRAADS_CUSTOM = 33, SERVICE_APPLE_SEARCH_ADS = 34, SERVICE_GOOGLE_ADS = 35,
                         SERVICE_APP_BRODA = 36, SERVICE_IRONSOURCE_CROSS_PROMO = 37,
                         SERVICE_IRONSOURCE_DIRECT_DEALS = 38, SERVICE_REKLAMUP = 39, SERVICE_A4G = 40,
                         SERVICE_AD_ACTION = 41, SERVICE_ADVERTY = 42, SERVICE_GADSME = 52, SERVICE_META_MEDIATION = 53,
                         SERVICE_AURION = 67, SERVICE_MDN11 = 68, SERVICE_TEST_ADS = 100;
};

// Needed only on operating systems that record which advert has led to an install. This game runs on none of them, so
// both functions are empty.
struct AdNetworksAttribution {
    static void Register() {}
    static void UpdateConversionValue(int /*conversionValue*/) {}
};

struct VemraURLHandler {
    static void OpenAppStore(const std::string& url) { Desktop::OpenPage(url); }
};

// An ad network, with the ids that iOS uses to record which network's advert has led to an install.
struct AdNetwork {
    std::string name;
    std::vector<std::string> skadnetworks_ids;
};
struct Mediation {
    std::vector<AdNetwork> ad_networks;
};
using Skadnetworks = std::array<Mediation, 5>;
struct SkadNetworkData {
    Skadnetworks skadnetworks;
};

}  // namespace Harbleck
