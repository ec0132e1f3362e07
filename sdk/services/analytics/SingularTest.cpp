/*
 * Reports the versions of the attribution service's packages and extends the base class's
 * self-test. The results of the base class come first, then the check of the publisher account is
 * appended, and finally the first entry is computed again.
 */
#include "sdk/services/analytics/SingularTest.h"

#include "sdk/core/config/AppConfig.h"
#include "sdk/services/analytics/SingularWrapper.h"

namespace Harbleck {

std::vector<PackageVersion> SingularPackageVersions::OnPackageVersionAdd() {
    return {{"Harbleck SingularKids", "2.2.3", DateTime::Of(2026, 6, 12)},
            {"Singular Engine Plugin", "5.4.1-KIDS", {}},
            {"Singular SDK", "12.9.1", {}}};
}

IntegrationTest::Results SingularTest::TestIntegration() {
    // The publishers' names, indexed by `AppConfig::Account()`.
    static constexpr const char* ACCOUNTS[] = {"Harbleck", "Pindrel", "Merrowby", "Tolvane"};
    // A negative number would become huge here, so the single comparison with the array's size
    // below also catches it and falls back to the first name.
    const size_t account = size_t(AppConfig::Account());
    Results results = IntegrationTest::TestIntegration();
    results.push_back(
        {std::string("Package added to ") + ACCOUNTS[account < std::size(ACCOUNTS) ? account : 0] + " game",
         Expect(account < AppConfig::ACCOUNT_TOLVANE)});
    // The first entry holds the overall result. It must be computed after the account's check has
    // been appended, or that check wouldn't count.
    results.front().result = Expect(GetGlobalResult(results) == Result::Succeeded);
    return results;
}

IntegrationTest::Result SingularTest::CheckIfPackagesWereAdded() {
    return Expect(OutsideTracker::HasJoined(AnalyticsHelper::singular) && SingularSDK::Instance());
}

IntegrationTest::Result SingularTest::CheckIfConfigsWereLoaded() {
    // `SingularWrapper::Init` copies the key and the secret to the client, so this check fails
    // until that has happened.
    const SingularSDK* client = SingularSDK::Instance();
    if (!client || client->SingularAPIKey.empty() || client->SingularAPISecret.empty()) return Result::Failed;
    network_ids = {client->SingularAPIKey};  // only the key is shown, since the secret must stay secret
    return Result::Succeeded;
}

IntegrationTest::Result SingularTest::CheckIfPackagesInitialised() {
    return Expect(SingularWrapper::IsInitialized());
}

}  // namespace Harbleck
