// Leads the link that started the game, and each one that reaches it later, to the handler that it names. Links come
// from strangers: only those that the configuration enables for this platform get through, and others are passed over
// in silence. The first one made stays when scenes change.
#pragma once

#include "engine/scene/Assets.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Url.h"
#include "sdk/core/native/DeepLinkController.h"

namespace Harbleck {

struct DeepLinkData {
    bool enabled = false;
    std::string scheme, authority, route;
    RECORD(enabled, scheme, authority, route)

    bool Matches(const Url& link) const;
};

struct PlatformDeepLinkData {
    bool enabled = false;
    std::string platform;
    std::vector<DeepLinkData> deepLinks;
    RECORD(enabled, platform, deepLinks)
};

struct DeepLinkConfigObject : DataFile<DeepLinkConfigObject> {
    std::string scheme = DEEP_LINK_SCHEME, authority = "mylink";  // what new entries usually have; not read here
    std::vector<PlatformDeepLinkData> platformDeepLinkData;
    RECORD(scheme, authority, platformDeepLinkData)
};

struct UriExtensions {
    // The values are still escaped. None where a name comes twice.
    static std::optional<LinkParameters> ParseQueryString(const Url& link);
};

class DeepLinkingManager : public Component {
public:
    std::shared_ptr<DeepLinkConfigObject> deepLinkConfig;
    std::vector<Ref<IDeepLinkController>> controllers;
    AUTHORED(Component, deepLinkConfig, controllers)

    static DeepLinkingManager* Instance();

    // Of two living controllers with the same route, the one that came first is called.
    void RegisterController(Component* controller);

protected:
    void OnCreate() override;

private:
    void EnableLinks();
    void Handle(const std::string& text);
    const RouteMethodInstance* RouteOf(const Url& link) const;

    std::vector<DeepLinkData> enabledDeepLinks;
    std::vector<Ref<Component>> controllerInstances;
    std::map<DLControllerAttribute, std::vector<RouteMethodInstance>> controllerRoutes;
};

}  // namespace Harbleck
