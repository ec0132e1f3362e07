// The attribution service in the debug console: the versions of its packages, and its self-test.
#pragma once

#include "sdk/core/PackageVersions.h"
#include "sdk/services/analytics/AnalyticsSelfTest.h"

namespace Harbleck {

class SingularPackageVersions : public IOnPackageVersionAdd {
public:
    std::vector<PackageVersion> OnPackageVersionAdd() override;
};

class SingularTest : public AnalyticsSelfTest {
public:
    SingularTest() : AnalyticsSelfTest("Singular", "GEN_SINGULAR") {}
    // In addition to the usual checks, checks whether the game's publisher account may use this service.
    Results TestIntegration() override;

protected:
    Result CheckIfPackagesWereAdded() override;
    Result CheckIfConfigsWereLoaded() override;
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Harbleck
