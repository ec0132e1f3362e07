#include "sdk/services/ads/mediation/IronsourcePrivacySettings.h"

#include "engine/system/Names.h"
#include "engine/system/Text.h"

namespace Harbleck::IronSourceMediation {

void IronsourcePrivacySettings::Send(LevelPlay& client, const PrivacySettings::Values& player) {
    const bool isKid = !player.age_over_kids_protection_limit;
    const bool consents = !isKid && player.consent_to_collect_data;  // a child cannot
    const auto flag = [&](const char* key, bool value) { client.SetMetaData(key, value ? "true" : "false"); };

    client.SetGDPRConsent(consents);
    client.SetCCPA(true);
    client.SetCOPPA(isKid);
    flag("is_deviceid_optout", !consents);
    flag("Google_Family_Self_Certified_SDKS", isKid);
    flag("AdMob_TFCD", isKid);
    flag("AdMob_TFUA", isKid);
    flag("Chartboost_Coppa", isKid);
    flag("AppLovin_AgeRestrictedUser", isKid);
    if (isKid) SetAdmobContentRating(client, AdmobContentRating::ContentRating_G);
    flag("EngineAds_coppa", isKid);
    flag("Vungle_coppa", isKid);
    client.SetMetaData("Pangle_COPPA", isKid ? "1" : "0");
    flag("InMobi_AgeRestricted", isKid);
    flag("META_Mixed_Audience", isKid);
}

void IronsourcePrivacySettings::SetAdmobContentRating(LevelPlay& client, AdmobContentRating rating) {
    if (NameOf(rating).empty()) return;
    client.SetMetaData("AdMob_MaxContentRating",
                       Text::Replace(NameOf(rating), "ContentRating", "MAX_AD_CONTENT_RATING"));
}

}  // namespace Harbleck::IronSourceMediation
