// What the player has answered about age and data, for the adverts to go by. Without answers the player is a small
// child who has agreed to nothing. The configuration can force that too, but saved answers win over it.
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
        bool is_privacy_init_locked = false;  // the adverts wait although the answers are there
        bool ShowNativePrivacyPopup = false;
        bool allowToChangePrivacySettings = false;
        bool privacySettingsInitialized = false;
    };
    static const Values& Current();
    // The consent or the age was set.
    inline static PerRun<Event<>> OnAnswered;

    // After each configuration that is applied.
    static void Init();

    // For a game that asks the player itself, before the first configuration is applied. The adverts then wait for the
    // answers, which count only after this.
    static void WaitForPrivacySettings(bool lockPrivacyInit, bool autoShowConsentPopup);
    static void UnlockPrivacyInit();
    static void SetAgeOverKidsProtectionLimit(bool value);
    static void SetDataCollectionConsent(bool value);
    static void SetUserAge(int age);
    static void PrivacySettingsCollected();
};

}  // namespace Harbleck
