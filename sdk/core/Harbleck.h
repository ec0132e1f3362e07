// The SDK's entry object. The first scene contains it, before all objects that read saved data. It starts the SDK's
// services in a fixed order, updates them in every frame, and survives scene changes.
#pragma once

#include "engine/scene/SceneObject.h"

namespace Harbleck {

// This class has the same name as its namespace. Inside the namespace, `Harbleck::` therefore means the class, so the
// SDK's other classes are written without that prefix.
class Harbleck : public Component {
public:
    AUTHORED(Component)

    // Null until the first scene has been loaded.
    static Harbleck* Instance();

    // Shows or hides the object "AdOverlay", which covers the screen while an advert is shown.
    static void SetOverlay(bool active);

    // Registers the SDK's own entries for the debug console, such as its version.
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

// Does nothing, but the intro scene's file contains a component of this name.
class IntroSceneController : public Component {
    AUTHORED(Component)
};
