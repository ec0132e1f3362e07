// The floor of a room is sloped: the farther back an object stands, the higher it is. These functions return the
// floor's height and limits in the current room.
#pragma once

class RoomRestrictions {
public:
    static float MinZ();
    static float MaxZ();
    static float MinY();
    static float MaxY();
    // `GetYFromZ` returns the floor's height at a depth, `GetZFromY` the depth at which the floor has this height. In
    // the arcade room, one isn't the exact inverse of the other.
    static float GetYFromZ(float z);
    static float GetZFromY(float y);
    static float GetScaleMultiplierByZ();
};
