// The floor of a room is sloped: an object farther back stands higher. These functions return the floor's height and
// extent in the current room.
#pragma once

class RoomRestrictions {
public:
    static float MinZ();
    static float MaxZ();
    static float MinY();
    static float MaxY();
    // The height of the floor at a depth, and the depth at which the floor has a height. In the arcade room the second
    // isn't the exact inverse of the first.
    static float GetYFromZ(float z);
    static float GetZFromY(float y);
    static float GetScaleMultiplierByZ();
};
