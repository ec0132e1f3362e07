/*
 * Converts between depth and floor height with a formula for the current room type: a fixed ratio
 * in the main room, an angled slope in the arcade, and 0 elsewhere.
 */
#include "game/world/RoomRestrictions.h"

#include <algorithm>
#include <cmath>

#include "game/world/BaseRoomController.h"

static bool IsIn(RoomType room) {
    return BaseRoomController::GetRoomType() == room;
}

// How much a slope rises over this horizontal distance. `cosine` is the cosine of the slope's angle.
static float Rise(float distance, float cosine) {
    const float slopeLength = distance / cosine;
    // A distance of 3 with a cosine of 0.82 is about 3.66 along the slope and rises by about 2.09.
    // Squaring loses the sign, so `copysign` restores it: -3 gives -2.09.
    return std::copysign(std::sqrt(std::max(0.f, slopeLength * slopeLength - distance * distance)), distance);
}

float RoomRestrictions::MinZ() {
    return IsIn(RoomType::Main) ? -7.f : -8.f;
}
float RoomRestrictions::MaxZ() {
    return 3;
}
float RoomRestrictions::MinY() {
    return -3;
}
float RoomRestrictions::MaxY() {
    return IsIn(RoomType::Main) ? 5.f : 10.f;
}

float RoomRestrictions::GetYFromZ(float z) {
    if (IsIn(RoomType::Main)) return z / 2.7475f;
    return IsIn(RoomType::Arcade) ? 1.3f + Rise(z, 0.82f) : 0;
}

float RoomRestrictions::GetZFromY(float y) {
    // A height of 2 gives 5.495, which is beyond the floor and is clamped to 3.
    if (IsIn(RoomType::Main)) return std::clamp(y * 2.7475f, MinZ(), MaxZ());
    return IsIn(RoomType::Arcade) ? std::clamp(Rise(y - 1.3f, 0.57f), MinZ(), MaxZ()) : 0;
}

float RoomRestrictions::GetScaleMultiplierByZ() {
    return IsIn(RoomType::Main) ? 1.2f : IsIn(RoomType::Arcade) ? 1.4f : 0;
}
