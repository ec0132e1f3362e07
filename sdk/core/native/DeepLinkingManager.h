// Passes deep links to their handlers: the link that started the game, and those that arrive while it runs. Links may
// come from anybody, so only those that the configuration enables for this platform are handled. All others are ignored
// without a log line. The first instance survives scene changes.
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
    std::string scheme = DEEP_LINK_SCHEME, authority = "mylink";  // stored in the data file, but not used by the game
    std::vector<PlatformDeepLinkData> platformDeepLinkData;
    RECORD(scheme, authority, platformDeepLinkData)
};

struct UriExtensions {
    // Returns the link's parameters without unescaping their values, or nothing if a parameter appears twice.
    static std::optional<LinkParameters> ParseQueryString(const Url& link);
};

class DeepLinkingManager : public Component {
public:
    std::shared_ptr<DeepLinkConfigObject> deepLinkConfig;
    std::vector<Ref<IDeepLinkController>> controllers;
    AUTHORED(Component, deepLinkConfig, controllers)

    static DeepLinkingManager* Instance();

    // If two controllers have the same route, the one that was registered first is called, as long as it exists.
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
