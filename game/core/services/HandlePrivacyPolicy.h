// Lets buttons in a scene file open a privacy policy: the SDK's own, or an external page.
#pragma once

#include "engine/scene/Component.h"

class HandlePrivacyPolicy : public Component {
public:
    std::string privoPrivacyPolicyLink;
    std::string urlAndroid;  // opened instead if `privoPrivacyPolicyLink` is empty
    AUTHORED(Component, privoPrivacyPolicyLink, urlAndroid)

    void ShowPrivacyPolicy();
    // Opens the external page. Without a network or a valid link, shows a notice that is part of the game instead.
    void ShowPrivoPrivacyPolicy();
    OPERATIONS(ShowPrivacyPolicy, ShowPrivoPrivacyPolicy)
};
