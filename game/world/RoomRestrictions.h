// The floors of the rooms rise into the picture: what stands deeper stands higher. Here is how much, and how far the
// floor reaches. Everything depends on the room that is open.
#pragma once

class RoomRestrictions {
public:
    static float MinZ();
    static float MaxZ();
    static float MinY();
    static float MaxY();
    // The height of the floor at a depth, and the depth at which the floor has a height. In the arcade the two are not
    // quite each other's way back.
    static float GetYFromZ(float z);
    static float GetZFromY(float y);
    static float GetScaleMultiplierByZ();
};
