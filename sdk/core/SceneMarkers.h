// Components that do nothing by themselves: a scene carries them to tell the SDK where something is.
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

// The parts of an object that holds a place for something which comes later.
class PlaceholderReferences : public Component {
public:
    bool autoUpdateCollider = true;
    Ref<Collider> meshCollider;
    Ref<Mesh> meshFilter;
    Ref<::Renderer> rendererComponent;
    AUTHORED(Component, autoUpdateCollider, meshCollider, meshFilter, rendererComponent)

    // The object's own where none is set.
    ::Renderer* Renderer();
};

}  // namespace Harbleck
