/*
 * Keeps the answers about age and consent in one shared record, which `Current` hands out by
 * reference, so later changes show up there, too. `Init` fills it in layers: first what the
 * configuration forces, then what is saved, each layer overwriting the one before. The setters
 * change the record and write the answer to `SavedData`, but they do nothing until
 * `WaitForPrivacySettings` has succeeded, and that is refused once `Init` has run.
 */
#include "sdk/core/config/PrivacySettings.h"

#include "engine/system/PerRun.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck {
namespace {

PerRun<PrivacySettings::Values> privacy;

// Both options are needed: `override_age_settings` alone forces nothing.
bool IsAgeForced() {
    return AppConfig::Settings().override_privacy_comp && AppConfig::Settings().override_age_settings;
}
bool IsConsentForced() {
    return AppConfig::Settings().override_privacy_comp && AppConfig::Settings().override_data_settings;
}

// A missing key leaves `answer` as it was. Any number above zero means yes: 1 gives true, 0 and -1
// give false.
void ReadSavedAnswer(std::string_view key, bool& answer) {
    if (SavedData::HasKey(key)) answer = SavedData::GetInt(key) > 0;
}

}  // namespace

const PrivacySettings::Values& PrivacySettings::Current() {
    return privacy;
}

void PrivacySettings::Init() {
    if (IsAgeForced()) {
        privacy->age_over_kids_protection_limit = false;
        privacy->user_age = 1;
    }
    if (IsConsentForced()) privacy->consent_to_collect_data = false;
    // A child can't give consent.
    if (!privacy->age_over_kids_protection_limit && privacy->consent_to_collect_data) {
        privacy->consent_to_collect_data = false;
        // Where changes are allowed, this also saves a 0, so that the saved answer read below
        // can't bring the consent back.
        SetDataCollectionConsent(false);
    }

    // The player's saved answers take precedence over the configuration.
    ReadSavedAnswer(AGE_OVER_KIDS_PROTECTION_LIMIT_KEY, privacy->age_over_kids_protection_limit);
    ReadSavedAnswer(GAVE_CONSENT_TO_COLLECT_DATA_KEY, privacy->consent_to_collect_data);
    ReadSavedAnswer(PRIVACY_SETTINGS_COLLECTED_KEY, privacy->is_privacy_settings_collected);
    if (SavedData::HasKey(AGE_PRIVACY_KEY)) privacy->user_age = SavedData::GetInt(AGE_PRIVACY_KEY, 1);
    privacy->privacySettingsInitialized = true;
}

void PrivacySettings::WaitForPrivacySettings(bool lockPrivacyInit, bool autoShowConsentPopup) {
    if (privacy->privacySettingsInitialized)
        return VemraLogger::Log("PrivacySettings.WaitForPrivacySettings: Failed to initialize.");
    privacy->is_privacy_init_locked = lockPrivacyInit;
    privacy->allowToChangePrivacySettings = true;
    privacy->ShowNativePrivacyPopup = autoShowConsentPopup;
    AdServices::SetState(AdServices::STATE_WAITING_FOR_PRIVACY_SETTINGS);
    VemraLogger::Log("PrivacySettings.WaitForPrivacySettings: Initialized successfully!");
}

void PrivacySettings::UnlockPrivacyInit() {
    privacy->is_privacy_init_locked = false;
}

void PrivacySettings::SetAgeOverKidsProtectionLimit(bool value) {
    if (!privacy->allowToChangePrivacySettings) return;
    if (!IsAgeForced()) privacy->age_over_kids_protection_limit = value;
    // Applies only while no configuration is there. The questions are marked as done in memory
    // only; it's `PrivacySettingsCollected` that also saves this mark.
    if (!AppConfig::HasData() && !value) {
        // A child isn't asked any further questions.
        privacy->ShowNativePrivacyPopup = false;
        privacy->is_privacy_settings_collected = true;
    }
    SavedData::SetInt(AGE_OVER_KIDS_PROTECTION_LIMIT_KEY, value);
}

void PrivacySettings::SetDataCollectionConsent(bool value) {
    if (!privacy->allowToChangePrivacySettings) return;
    // While the configuration forces the value, the one in use stays as it is, but the player's
    // answer is still saved.
    if (!IsConsentForced()) privacy->consent_to_collect_data = value;
    SavedData::SetInt(GAVE_CONSENT_TO_COLLECT_DATA_KEY, value);
    OnAnswered();
}

void PrivacySettings::SetUserAge(int age) {
    if (!privacy->allowToChangePrivacySettings) return;
    if (!IsAgeForced()) privacy->user_age = age;
    SavedData::SetInt(AGE_PRIVACY_KEY, age);
    OnAnswered();
}

void PrivacySettings::PrivacySettingsCollected() {
    if (!privacy->allowToChangePrivacySettings) return;
    privacy->is_privacy_settings_collected = true;
    SavedData::SetInt(PRIVACY_SETTINGS_COLLECTED_KEY, 1);
}

}  // namespace Harbleck
