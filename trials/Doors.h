// The shortest way of a child from the main room to every other scene, and home again. Each ends when the curtain is
// open, and fails if it leads nowhere.
#pragma once

#include "game/core/flow/Scenes.h"
#include "game/core/save/PetTypes.h"
#include "trials/Child.h"

namespace Doors {

// In the main room: whether the child has earned the way to an activity, the portal's game or the arcade room.
bool IsOpen(Scenes scene);
// By the games menu, the portal or the lift. Where the menu asks for a pet, this one comes along if it is grown, else
// the first.
void GoTo(Child& child, Scenes scene, UnicornTypes pet = UnicornTypes::None);
void Home(Child& child);

bool IsIn(Scenes scene);
// Until the scene is there and takes fingers.
void Arrive(Child& child, Scenes scene);

}  // namespace Doors
