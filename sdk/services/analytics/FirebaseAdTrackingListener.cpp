/*
 * Translates the adverts and milestones reported to an `OutsideTracker` into events of Firebase.
 * Counts and days go through `FirebaseWrapper`, while revenue and the 30-minute milestone go
 * directly to the `AnalyticsClient`. Revenue is sent only if impression data came with the advert,
 * and its currency is first checked against a fixed list. The rest serves the debug console.
 */
#include "sdk/services/analytics/FirebaseAdTrackingListener.h"

#include "engine/system/Text.h"
#include "sdk/core/analytics/FirebaseWrapper.h"

namespace Harbleck {

// The compiler joins these lines into one string, so every line but the last must end with a
// space. Without it, "EUR" and "FJD" would merge into "EURFJD" and neither would be found.
static constexpr std::string_view ACCEPTED_CURRENCIES =
    "AED ANG ARS AUD AZN BAM BBD BDT BGN BHD BND BOB BRL BWP CAD CHF CLP CNY COP CZK DKK DOP DZD EGP EUR "
    "FJD GBP GHS GTQ HKD HNL HRK HUF IDR ILS INR ISK JMD JOD JPY KES KRW KWD KYD KZT LBP LKR LTL MAD MDL "
    "MKD MMK MRO MUR MVR MXN MYR NAD NGN NIO NOK NPR NZD OMR PEN PGK PHP PKR PLN PYG QAR RON RSD RUB SAR "
    "SCR SEK SGD SLL SRD THB TND TRY TTD TWD TZS UAH UGX USD UYU UZS VEF VND XAF XOF YER ZAR ZMW";

// Upper and lower case don't matter: "eur" becomes "EUR", which is in the list and is returned in
// capitals. "BTC" isn't in it and gives "USD".
std::string FirebaseAdTrackingListener::GetFirebaseCurrency(std::string_view currency) {
    const std::string code = Text::Upper(currency);
    return Text::Lists(ACCEPTED_CURRENCIES, ' ', code) ? code : std::string(DEFAULT_CURRENCY);
}

// One advert can produce two reports: the wrapper's, which is made in any case, and
// "ad_impression" with the revenue. The fourth parameter, the keyword, isn't used.
void FirebaseAdTrackingListener::TrackAdImpressionEvent(std::string_view adNetworkTitle, std::string_view adType,
                                                        std::string_view count, std::string_view,
                                                        const ImpressionData* impressionData) {
    FirebaseWrapper::TrackAdImpressionEvent(adNetworkTitle, adType, count, impressionData);
    // Null means that the revenue is unknown. The wrapper has been called by then, so the advert
    // itself is still reported.
    if (!impressionData) return;
    AnalyticsClient::Current().LogEvent("ad_impression", {{"ad_platform", impressionData->ad_platform},
                                                          {"ad_source", impressionData->ad_source},
                                                          {"ad_unit_name", impressionData->ad_unit_name},
                                                          {"ad_format", impressionData->ad_format},
                                                          {"currency", GetFirebaseCurrency(impressionData->currency)},
                                                          {"value", impressionData->value}});
}

// Makes two reports from one call. The first gets only the day, as text, so 3 becomes "3"; the
// second gets the day as a number together with `count`. Network and advert type are ignored.
void FirebaseAdTrackingListener::TrackAdDayImpressionEvents(int daysSinceInstall, std::string_view, std::string_view,
                                                            std::string_view count) {
    FirebaseWrapper::TrackAdImpressionDay(std::to_string(daysSinceInstall));
    FirebaseWrapper::TrackAdFirst24hImpressions(daysSinceInstall, count);
}

void FirebaseAdTrackingListener::TrackFirst30MinutesGameplay() {
    AnalyticsClient::Current().LogEvent("first_session_30min", {});
}

// --- For the debug console

std::vector<PackageVersion> FirebaseCorePackageVersions::OnPackageVersionAdd() {
    // Only our own package has a date. The empty braces leave it out for the others.
    return {{"Harbleck Firebase", "2.3.7", DateTime::Of(2026, 8, 17)},
            {"Firebase Engine Plugin", "13.4.0", {}},
            {"com.google.firebase:firebase-analytics", "23.0.0", {}},
            {"com.google.firebase:firebase-common", "22.0.1", {}},
            {"com.google.android.gms:play-services-base", "18.9.0", {}}};
}

std::vector<PackageVersion> FirebaseAnalyticsPackageVersions::OnPackageVersionAdd() {
    return {{"Harbleck FirebaseAnalytics", "2.3.5", DateTime::Of(2026, 7, 15)},
            {"Firebase Analytics Engine Plugin", "13.4.0", {}}};
}

IntegrationTest::Result FirebaseAnalyticsTest::CheckIfPackagesInitialised() {
    // Asks for the state at the time of the test, so it fails if it runs before `FirebaseWrapper`
    // has started.
    return Expect(FirebaseWrapper::IsInitialized());
}

}  // namespace Harbleck
