#pragma once

#include "game/pets/fairy/FairyGirlSave.h"

// Places the fairy girl at her home, as for a player who has met her before. Otherwise her greeting would move the
// camera, and she could receive touches meant for other objects.
inline void LeaveFairyAtHome() {
    SavedData::SetInt("fairy_girl_spawned", 1);
    FairyGirlSave::Save({.state = FairyGirlState::IdleAtHome});
}
