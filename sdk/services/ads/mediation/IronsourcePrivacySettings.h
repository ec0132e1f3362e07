// Passes the player's age and consent to the mediation client, under the names that the client and each ad network
// behind it use. `IronSourceWrapper::SetPrivacyMetaData` sets all these values.
#pragma once

#include "sdk/services/ads/mediation/LevelPlay.h"

namespace Harbleck::IronSourceMediation {

// Translates yes-or-no privacy choices into the calls and metadata texts that the mediation client
// takes. Consent, sale of data and child-directed treatment have functions of their own in the
// client, while the rest is sent as pairs of key and text. All of it goes to the current client
// and must be set before that client starts. The enumerators' names are part of the text sent for
// the content rating, so renaming one changes what the network receives.
enum class AdmobContentRating { ContentRating_G, ContentRating_PG, ContentRating_T, ContentRating_MA };

class IronsourcePrivacySettings {
public:
    static void SetConsentToCollectData(bool value) { LevelPlay::Current().SetGDPRConsent(value); }
    static void SetDoNotSell(bool value) { LevelPlay::Current().SetCCPA(value); }
    static void SetIsChildDirected(bool value) { LevelPlay::Current().SetCOPPA(value); }
    // The reverse of consent: true means that the device ID must not be used.
    static void SetDeviceIdOptout(bool value) { SetFlag("is_deviceid_optout", value); }

    static void SetAdMobFamilySelfCertifiedSDK(bool value) { SetFlag("Google_Family_Self_Certified_SDKS", value); }
    static void SetAdMobChildDirected(bool value) { SetFlag("AdMob_TFCD", value); }
    static void SetAdMobUnderAgeOfConsent(bool value) { SetFlag("AdMob_TFUA", value); }
    static void SetAdmobContentRating(AdmobContentRating rating);
    static void SetChartboostIsChildDirected(bool value) { SetFlag("Chartboost_Coppa", value); }
    static void SetApplovinAgeRestricedUser(bool value) { SetFlag("AppLovin_AgeRestrictedUser", value); }
    static void SetEngineAdsCoppa(bool value) { SetFlag("EngineAds_coppa", value); }
    static void SetVungleCoppa(bool value) { SetFlag("Vungle_coppa", value); }
    // Doesn't use `SetFlag`, since this key takes "1" or "0" instead of "true" or "false".
    static void SetPangleCoppa(bool value) { LevelPlay::Current().SetMetaData("Pangle_COPPA", value ? "1" : "0"); }
    static void SetInmobiAgeRestricted(bool value) { SetFlag("InMobi_AgeRestricted", value); }
    static void SetFacebookCoppa(bool value) { SetFlag("META_Mixed_Audience", value); }

private:
    static void SetFlag(const char* key, bool value) {
        LevelPlay::Current().SetMetaData(key, value ? "true" : "false");
    }
};

}  // namespace Harbleck::IronSourceMediation
