// What privacy buttons of a scene are bound to: the SDK's policy, or a page of somebody else.
#pragma once

#include "engine/scene/Component.h"

class HandlePrivacyPolicy : public Component {
public:
    std::string privoPrivacyPolicyLink;
    std::string urlAndroid;  // the makers' page in the store, which stands in for it
    AUTHORED(Component, privoPrivacyPolicyLink, urlAndroid)

    void ShowPrivacyPolicy();
    // A packaged notice where there is no network, or no page to go to.
    void ShowPrivoPrivacyPolicy();
    OPERATIONS(ShowPrivacyPolicy, ShowPrivoPrivacyPolicy)
};
