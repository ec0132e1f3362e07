// What the console says of the attribution service: its versions and its self-test.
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
    // With one more line: not every account may use the service.
    Results TestIntegration() override;

protected:
    Result CheckIfPackagesWereAdded() override;
    Result CheckIfConfigsWereLoaded() override;
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Harbleck
