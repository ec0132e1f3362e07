// Self-test of the ad mediation for the debug console, and the versions of the mediation's packages.
#pragma once

#include "sdk/core/PackageVersions.h"
#include "sdk/services/ads/AdNetworkTest.h"

namespace Harbleck {

namespace IronSourceMediation {
class IronSourceMediationPackageVersions : public IOnPackageVersionAdd {
public:
    std::vector<PackageVersion> OnPackageVersionAdd() override;
};
}  // namespace IronSourceMediation

class IronSourceTest : public AdNetworkTest {
public:
    IronSourceTest() : AdNetworkTest("Iron Source", AdService::SERVICE_IRONSOURCE) {}

protected:
    Result CheckIfPackagesWereAdded() override;
    Result CheckIfScriptingSymbolsWereAdded() override;
    Result CheckIfConfigsWereLoaded() override;

private:
    void GetNeededScriptingSymbols();

    bool needed_symbols_updated = false;
};

}  // namespace Harbleck
