// The five things that a pet is given in the naming scene, and the phases that the scene goes through for each.
#pragma once

#include "game/core/save/NamingData.h"

namespace PetNaming {

// A slot of the record, a button of the board, a room of the carousel.
enum class NamingArea { Name, Color, Hobby, BFF, DressUp };
inline constexpr int AREA_COUNT = 5;

enum class NamingSceneState { Intro, Ready, SpawningBubbles, UnpackingBubbles, Selection, Refresh, SwitchingRoom };

}  // namespace PetNaming
