// Finds the pixel where a finger touches an object. Scripts (see Script.h) and tests use it to tap what a player would
// tap.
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
