// Leads the simulated player from the main room to any other scene and back. Each function waits until the new scene is
// open, and fails if it doesn't open.
#pragma once

#include "game/core/flow/Scenes.h"
#include "game/core/save/PetTypes.h"
#include "trials/Child.h"

namespace Doors {

// Whether the simulated player can already enter this scene. May only be called in the main room.
bool IsOpen(Scenes scene);
// Enters the scene, with this pet if possible.
void GoTo(Child& child, Scenes scene, UnicornTypes pet = UnicornTypes::None);
void Home(Child& child);

bool IsIn(Scenes scene);
// Waits until the scene is open and can be touched.
void Arrive(Child& child, Scenes scene);

}  // namespace Doors
