// The self-tests that every build has, and one to copy from.
#pragma once

#include "sdk/debug/console/selftests/IntegrationTest.h"

namespace Harbleck {

// Which networks the game's account may use.
class CompliantIntegrationTest : public IntegrationTest {
public:
    CompliantIntegrationTest() : IntegrationTest("Compliant Test") {}
    Results TestIntegration() override;
};

// The packages that a game usually has.
class DefaultPackagesIntegrationTest : public IntegrationTest {
public:
    DefaultPackagesIntegrationTest() : IntegrationTest("Default Packages Test") {}
    Results TestIntegration() override;
};

// Whether the configuration has adverts for every place.
class AdServicesIntegrationTest : public IntegrationTest {
public:
    AdServicesIntegrationTest() : IntegrationTest("Ad Services Test") {}
    Results TestIntegration() override;

private:
    Results TestEnabledAdLocations();

    Results cachedLocationsResults;
};

// Only games of the Tolvane brand may ask for the advertising identifier.
class AdvertisingIDIntegrationTest : public IntegrationTest {
public:
    AdvertisingIDIntegrationTest() : IntegrationTest("Advertising ID Test") {}
    Results TestIntegration() override;
};

class AndroidApiLevelTest : public IntegrationTest {
public:
    AndroidApiLevelTest() : IntegrationTest("Android API Level Test") {}
    Results TestIntegration() override;
};

// In the order in which they run.
std::vector<std::unique_ptr<IntegrationTest>> MakeBuiltInTests();

// Throws in its first run, fails in its second and passes in its third. It runs only if the data names it.
class DummyTest : public IntegrationTest {
public:
    DummyTest();

protected:
    Result CheckIfPackagesWereAdded() override;
    Result CheckIfConfigsWereLoaded() override;
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Harbleck
