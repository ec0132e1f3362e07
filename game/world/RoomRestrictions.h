// The floor of a room is sloped: the farther back an object stands, the higher it is. These functions return the
// floor's height and limits in the current room.
#pragma once

class RoomRestrictions {
public:
    static float MinZ();
    static float MaxZ();
    static float MinY();
    static float MaxY();
    // Convert between the z of a point on the floor and the height of the floor there. In the arcade room, converting a
    // value and converting the result back changes it slightly.
    static float GetYFromZ(float z);
    static float GetZFromY(float y);
    static float GetScaleMultiplierByZ();
};
