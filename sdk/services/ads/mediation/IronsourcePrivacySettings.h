// How the player's age and consent restrict adverts, in the words of the client and of each network behind it.
#pragma once

#include "sdk/core/config/PrivacySettings.h"
#include "sdk/services/ads/mediation/LevelPlay.h"

namespace Harbleck::IronSourceMediation {

enum class AdmobContentRating { ContentRating_G, ContentRating_PG, ContentRating_T, ContentRating_MA };

class IronsourcePrivacySettings {
public:
    // Before the client starts. It never hears of later answers.
    static void Send(LevelPlay& client, const PrivacySettings::Values& player);
    static void SetAdmobContentRating(LevelPlay& client, AdmobContentRating rating);
};

}  // namespace Harbleck::IronSourceMediation
