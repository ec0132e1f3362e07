// Chooses where on the screen a script (see Script.h) or a test must tap to touch a given object.
#pragma once

#include <optional>
#include <string_view>

#include "engine/system/Values.h"

class SceneObject;

class Aim {
public:
    // Finds an object by its path in the scene, or a visible one by its name. Null if there is none.
    static SceneObject* Find(std::string_view pathOrName);
    // The middle of the object's visible part, in pixels from the lower left corner of the screen.
    static std::optional<Vector2> At(const SceneObject& object);
};
