// The player's answers about age and data collection, which the ad services must respect. Without answers, the player
// is treated as a small child who hasn't agreed to anything.
#pragma once

#include <string_view>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

namespace Harbleck {

class PrivacySettings {
public:
    static constexpr std::string_view AGE_OVER_KIDS_PROTECTION_LIMIT_KEY = "age_over_kids_protection_limit",
                                      GAVE_CONSENT_TO_COLLECT_DATA_KEY = "gave_consent_to_collect_data",
                                      AGE_PRIVACY_KEY = "age_privacy",
                                      PRIVACY_SETTINGS_COLLECTED_KEY = "privacy_settings_collected";

    struct Values {
        bool age_over_kids_protection_limit = false;
        bool consent_to_collect_data = false;
        int user_age = 1;
        bool is_privacy_settings_collected = false;
        // if true, adverts wait until the game calls `UnlockPrivacyInit`
        bool is_privacy_init_locked = false;
        bool ShowNativePrivacyPopup = false;
        bool allowToChangePrivacySettings = false;
        bool privacySettingsInitialized = false;
    };
    static const Values& Current();
    // Raised when the consent or the age has been set.
    inline static PerRun<Event<>> OnAnswered;

    // Updates the values from the configuration and from the player's saved answers. Called whenever a new
    // configuration has been loaded.
    static void Init();

    // For a game that asks the player about age and data collection. Adverts then wait for the answers. Must be called
    // before the first configuration is applied, else the setters below do nothing.
    static void WaitForPrivacySettings(bool lockPrivacyInit, bool autoShowConsentPopup);
    static void UnlockPrivacyInit();
    static void SetAgeOverKidsProtectionLimit(bool value);
    static void SetDataCollectionConsent(bool value);
    static void SetUserAge(int age);
    static void PrivacySettingsCollected();
};

}  // namespace Harbleck
