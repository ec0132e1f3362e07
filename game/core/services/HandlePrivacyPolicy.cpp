/*
 * Opens the policy pages that buttons ask for: one through the SDK's controller, the other in the
 * in-app browser, with a copied popup as the fallback.
 */
#include "game/core/services/HandlePrivacyPolicy.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/system/Device.h"
#include "engine/system/Url.h"
#include "sdk/browser/PageOpeners.h"
#include "sdk/browser/VemraInAppBrowser.h"

void HandlePrivacyPolicy::ShowPrivacyPolicy() {
    Harbleck::PrivacyPolicyController::Show();
}

void HandlePrivacyPolicy::ShowPrivoPrivacyPolicy() {
    const std::string& page = privoPrivacyPolicyLink.empty() ? urlAndroid : privoPrivacyPolicyLink;
    if (Url::IsWeb(page) && Device::This().Network() != NetworkKind::None)
        return Harbleck::IABrowser::VemraInAppBrowser::Instance().OpenURL(page);
    // Without the "Harbleck" object the notice is copied with no parent; without the template
    // nothing appears.
    const SceneObject* sdk = Scene::FindByName("Harbleck");
    if (const SceneObject* notice = Template::Find("Prefabs/PrivacyPolicyPopup"))
        notice->Copy(sdk ? sdk->Parent() : nullptr);
}
