/*
 * Derives the content rating for AdMob from the enumerator's name: ContentRating_G is sent as
 * "MAX_AD_CONTENT_RATING_G". A value without a name is not sent at all.
 */
#include "sdk/services/ads/mediation/IronsourcePrivacySettings.h"

#include "engine/system/Names.h"
#include "engine/system/Text.h"

namespace Harbleck::IronSourceMediation {

void IronsourcePrivacySettings::SetAdmobContentRating(AdmobContentRating rating) {
    if (NameOf(rating).empty()) return;
    LevelPlay::Current().SetMetaData("AdMob_MaxContentRating",
                                     Text::Replace(NameOf(rating), "ContentRating", "MAX_AD_CONTENT_RATING"));
}

}  // namespace Harbleck::IronSourceMediation
