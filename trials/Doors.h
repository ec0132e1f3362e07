// The shortest way for the child from the main room to every other scene and back. Each function ends when the new
// scene is open, and fails if it doesn't open.
#pragma once

#include "game/core/flow/Scenes.h"
#include "game/core/save/PetTypes.h"
#include "trials/Child.h"

namespace Doors {

// Whether the child can already enter this scene. May only be called in the main room.
bool IsOpen(Scenes scene);
// Enters the scene by the games menu, the portal or the lift. If the menu asks for a pet, the child chooses `pet` if it
// is grown, and otherwise the first one.
void GoTo(Child& child, Scenes scene, UnicornTypes pet = UnicornTypes::None);
void Home(Child& child);

bool IsIn(Scenes scene);
// Waits until the scene is open and reacts to touches.
void Arrive(Child& child, Scenes scene);

}  // namespace Doors
