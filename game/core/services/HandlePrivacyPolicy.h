// Opens the privacy policy for buttons in a scene file: that of the SDK, or an external page.
#pragma once

#include "engine/scene/Component.h"

class HandlePrivacyPolicy : public Component {
public:
    std::string privoPrivacyPolicyLink;
    std::string urlAndroid;  // the makers' page in the store, used if the link above is empty
    AUTHORED(Component, privoPrivacyPolicyLink, urlAndroid)

    void ShowPrivacyPolicy();
    // Shows a packaged notice if there is no network or no page.
    void ShowPrivoPrivacyPolicy();
    OPERATIONS(ShowPrivacyPolicy, ShowPrivoPrivacyPolicy)
};
