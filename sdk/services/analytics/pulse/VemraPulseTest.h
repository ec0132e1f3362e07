// For the debug console: the version and the self-test of the analytics package VemraPulse.
#pragma once

#include "sdk/core/PackageVersions.h"
#include "sdk/services/analytics/AnalyticsSelfTest.h"
#include "sdk/services/analytics/pulse/VemraPulseWrapper.h"

namespace Harbleck {

namespace VemraPulsePackage {
class VemraPulsePackageVersions : public IOnPackageVersionAdd {
public:
    // The version of this analytics package. It is sent with every event.
    static int GetMajorVersion() { return 2; }
    static int GetMinorVersion() { return 1; }

    std::vector<PackageVersion> OnPackageVersionAdd() override {
        const std::string version = std::to_string(GetMajorVersion()) + "." + std::to_string(GetMinorVersion()) + ".29";
        return {{"Harbleck VemraPulse", version, DateTime::Of(2026, 10, 19)}};
    }
};
}  // namespace VemraPulsePackage

class VemraPulseTest : public AnalyticsSelfTest {
public:
    VemraPulseTest() : AnalyticsSelfTest("VemraPulse", "GEN_VEMRA_PULSE") {}

protected:
    Result CheckIfPackagesInitialised() override {
        return Expect(VemraPulsePackage::VemraPulseWrapper::IsInitialized());
    }
};

}  // namespace Harbleck
