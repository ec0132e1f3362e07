// The mediation network in the debug console: the versions of its packages, and a self-test. The test checks that the
// build contains all ad networks that the settings require, and that the configuration contains the keys.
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
