/*
 * Checks for the debug console whether the mediation is registered, which of its networks are
 * built in and whether its keys have arrived. The checks leave their details in fields inherited
 * from the base test, such as the symbol lists and the lines about keys, and return only a result.
 * The needed networks come from the integration data, the contained ones from the table below, and
 * both are converted to symbols in the same way so that they can be compared.
 */
#include "sdk/services/ads/mediation/IronSourceTest.h"

#include "engine/system/Text.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/services/ads/mediation/IronSourceWrapper.h"

namespace Harbleck {
namespace {

// The ad networks that the mediation can use, named as in integration_tests.json, and whether this build contains them.
constexpr std::pair<std::string_view, bool> MEDIATED_NETWORKS[] = {
    {"ironsource_mediation_admob", true},       {"ironsource_mediation_engineads", true},
    {"ironsource_mediation_vungle", true},      {"ironsource_mediation_inmobi", false},
    {"ironsource_mediation_facebook", false},   {"ironsource_mediation_superawesome", true},
    {"ironsource_mediation_applovin", false},   {"ironsource_mediation_loopme", false},
    {"ironsource_mediation_chartboost", false},
};

// For example, "ironsource_mediation_admob" becomes "GEN_IRONSOURCE_MEDIATION_ADMOB".
std::string SymbolOf(std::string_view setting) {
    return "GEN_" + Text::Upper(setting);
}

// One set of keys from the app config. `whose` is the prefix that tells the two sets apart when
// both are listed.
struct MediationKeys {
    std::string whose, app, interstitial, rewarded;

    bool AreComplete() const { return !app.empty() && !interstitial.empty() && !rewarded.empty(); }
    void AddTo(std::vector<std::string>& lines, const std::string& prefix) const {
        lines.insert(lines.end(), {prefix + "App key: " + app, prefix + "Interstitial Placement ID: " + interstitial,
                                   prefix + "Rewarded Placement ID: " + rewarded});
    }
};

}  // namespace

// These versions are literals, so they must be changed by hand together with the packages. Only
// the adapter's own package has a date.
std::vector<PackageVersion> IronSourceMediation::IronSourceMediationPackageVersions::OnPackageVersionAdd() {
    return {{"Harbleck IronSourceMediation", "2.5.1", DateTime::Of(2026, 7, 30)},
            {"IronSource SDK", "9.5.0", {}},
            {"AdMob SDK", "1.2.1", {}},
            {"IS AdMob Adapter", "5.11.0", {}},
            {"EngineAds SDK", "4.19.0", {}},
            {"IS EngineAds Adapter", "5.11.0", {}},
            {"Vungle SDK", "7.7.6", {}},
            {"IS Vungle Adapter", "5.12.0", {}},
            {"Superawesome SDK", "10.3.0", {}},
            {"IS Superawesome Adapter", "5.3.0", {}},
            {"IS Kidoz SDK", "9.1.2", {}},
            {"IS Kidoz Adapter", "2.2.0", {}}};
}

// The instance exists only after `RegisterAdService` has run, so a missing one means that the
// network was never registered. The log then names the missing class.
IntegrationTest::Result IronSourceTest::CheckIfPackagesWereAdded() {
    if (IronSourceWrapper::Instance()) return Result::Succeeded;
    VemraLogger::Log("Harbleck.IronSourceWrapper");
    return Result::Failed;
}

void IronSourceTest::GetNeededScriptingSymbols() {
    // The order of the two conditions matters: without integration data the flag stays unset, so a
    // later call can still fill the list. Once filled, it isn't filled again, which would
    // duplicate the symbols.
    if (!integration_data || std::exchange(needed_symbols_updated, true)) return;
    for (const IntegrationTestData& entry : integration_data->data)
        for (const auto& [setting, isBuiltIn] : MEDIATED_NETWORKS)
            if (entry.enabled && entry.argument == setting) needed_scripting_symbols.push_back(SymbolOf(setting));
}

IntegrationTest::Result IronSourceTest::CheckIfScriptingSymbolsWereAdded() {
    GetNeededScriptingSymbols();
    // Rebuilt on each call, so that repeating the test doesn't add the symbols twice.
    scripting_define_symbols.clear();
    for (const auto& [setting, isBuiltIn] : MEDIATED_NETWORKS)
        if (isBuiltIn) scripting_define_symbols.push_back(SymbolOf(setting));
    return GetGlobalResult(GetScriptingSymbolsResults());
}

IntegrationTest::Result IronSourceTest::CheckIfConfigsWereLoaded() {
    const auto network = std::ranges::find(AppConfig::AdNetworks(), serviceId, &AppConfigAdNetwork::ad_network_id);
    if (network == AppConfig::AdNetworks().end()) {
        network_ids = {"Ad network data is missing from app config."};
        return Result::Failed;
    }
    const AppConfigAdNetworkSettings& keys = network->settings;
    const MediationKeys sets[] = {{"Kids ", keys.key1, keys.key2, keys.key3},
                                  {"Non kids ", keys.key1_no_comp, keys.key2_no_comp, keys.key3_no_comp}};
    // One complete set is enough. The kids' set comes first, so it is the one listed if both are
    // complete.
    if (const auto complete = std::ranges::find_if(sets, &MediationKeys::AreComplete); complete != std::end(sets)) {
        complete->AddTo(network_ids, "");
        return Result::Succeeded;
    }
    network_ids = {"Keys are missing from app config!"};
    // Lists both sets with their prefixes, such as "Kids App key: ", so that a tester sees which
    // values are empty. With the heading, that makes seven lines.
    for (const MediationKeys& set : sets) set.AddTo(network_ids, set.whose);
    return Result::Failed;
}

}  // namespace Harbleck
