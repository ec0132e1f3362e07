// The self-tests that every build has, and an example to copy.
#pragma once

#include "sdk/debug/console/selftests/IntegrationTest.h"

namespace Harbleck {

// Checks that the build contains only ad networks that are allowed for the game's publisher account.
class CompliantIntegrationTest : public IntegrationTest {
public:
    CompliantIntegrationTest() : IntegrationTest("Compliant Test") {}
    Results TestIntegration() override;
};

// Checks that the build contains the packages that games usually have.
class DefaultPackagesIntegrationTest : public IntegrationTest {
public:
    DefaultPackagesIntegrationTest() : IntegrationTest("Default Packages Test") {}
    Results TestIntegration() override;
};

// Checks that the configuration has adverts for every location.
class AdServicesIntegrationTest : public IntegrationTest {
public:
    AdServicesIntegrationTest() : IntegrationTest("Ad Services Test") {}
    Results TestIntegration() override;

private:
    Results TestEnabledAdLocations();

    Results cachedLocationsResults;
};

// Checks that the advertising identifier is off, except in games published by Tolvane, which are allowed to use it.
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

// Creates the tests in the order in which they run.
std::vector<std::unique_ptr<IntegrationTest>> MakeBuiltInTests();

// An example for new self-tests. It throws in its first run, fails in its second and passes in its third.
class DummyTest : public IntegrationTest {
public:
    DummyTest();

protected:
    Result CheckIfPackagesWereAdded() override;
    Result CheckIfConfigsWereLoaded() override;
    Result CheckIfPackagesInitialised() override;
};

}  // namespace Harbleck
