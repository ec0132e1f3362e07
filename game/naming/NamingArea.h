// The five things that the player chooses for a pet in the naming scene, and the phases of the scene for each of them.
#pragma once

#include "game/core/save/NamingData.h"

namespace PetNaming {

// Each area has a value in the naming record, a button on the board and a room in the carousel.
enum class NamingArea { Name, Color, Hobby, BFF, DressUp };
inline constexpr int AREA_COUNT = 5;

enum class NamingSceneState { Intro, Ready, SpawningBubbles, UnpackingBubbles, Selection, Refresh, SwitchingRoom };

}  // namespace PetNaming
