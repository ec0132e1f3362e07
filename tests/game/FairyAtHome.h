#pragma once

#include "game/pets/fairy/FairyGirlSave.h"

// For players who have been in the room before: no greeting takes the camera, and she is in nobody's way.
inline void LeaveFairyAtHome() {
    SavedData::SetInt("fairy_girl_spawned", 1);
    FairyGirlSave::Save({.state = FairyGirlState::IdleAtHome});
}
