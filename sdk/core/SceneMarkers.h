// Components without behaviour, which show the SDK where certain objects of a scene are.
#pragma once

#include "engine/draw/Mesh.h"
#include "engine/physics/Collider.h"
#include "engine/ui/Rectangle.h"

namespace Harbleck {

enum class ScreenOrientation { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight, AutoRotation };

class CanvasHelper : public Component {
public:
    Ref<Rectangle> safeAreaRect;
    ScreenOrientation orientation = ScreenOrientation::LandscapeLeft;
    AUTHORED(Component, safeAreaRect, orientation)
};

// References to the components of a placeholder, which marks the place of an object that is added later.
class PlaceholderReferences : public Component {
public:
    bool autoUpdateCollider = true;
    Ref<Collider> meshCollider;
    Ref<Mesh> meshFilter;
    Ref<::Renderer> rendererComponent;
    AUTHORED(Component, autoUpdateCollider, meshCollider, meshFilter, rendererComponent)

    // Returns `rendererComponent` or, if that isn't set, the renderer on this object.
    ::Renderer* Renderer();
};

}  // namespace Harbleck
