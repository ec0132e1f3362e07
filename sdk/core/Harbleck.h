// The SDK begins here. The first scene holds this object before all that ask for saved data; it starts the services in
// their order, gives them their share of each frame, and stays when scenes change.
#pragma once

#include "engine/scene/SceneObject.h"

namespace Harbleck {

// It has the name of its namespace: inside of that, the SDK's classes go without `Harbleck::`.
class Harbleck : public Component {
public:
    AUTHORED(Component)

    // The first one that was made. None before that.
    static Harbleck* Instance();

    // The child "AdOverlay" lies over everything while an advert is on the screen.
    static void SetOverlay(bool active);

    // For the list of what a run begins with: what the SDK offers to others.
    static void ListServices();

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnQuit() override;

private:
    static void Init();

    Ref<SceneObject> adOverlay;
};

}  // namespace Harbleck

// Marks the first scene as the makers' own.
class IntroSceneController : public Component {
    AUTHORED(Component)
};
