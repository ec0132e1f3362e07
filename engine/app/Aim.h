// Where a finger must come down to touch an object as a player would.
#pragma once

#include <optional>
#include <string_view>

#include "engine/system/Values.h"

class SceneObject;

class Aim {
public:
    // By its path in the scene, or by the name of one that is shown. None if there is none.
    static SceneObject* Find(std::string_view pathOrName);
    // The middle of that part of it which is on the screen, in pixels from the lower left corner.
    static std::optional<Vector2> At(const SceneObject& object);
};
