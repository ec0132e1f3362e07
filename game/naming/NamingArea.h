// What the player chooses for a pet in the naming scene: name, colour, hobby, best friend and outfit. Each choice has
// its own room.
#pragma once

#include "game/core/save/NamingData.h"

namespace PetNaming {

enum class NamingArea { Name, Color, Hobby, BFF, DressUp };
inline constexpr int AREA_COUNT = 5;

enum class NamingSceneState { Intro, Ready, SpawningBubbles, UnpackingBubbles, Selection, Refresh, SwitchingRoom };

}  // namespace PetNaming
