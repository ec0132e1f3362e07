// The toys that minigames give away, one after the other. Each waits in a box in the main room.
#pragma once

class ToyGift {
public:
    // Of the main room. The first is filled by the first grown pet.
    static int PlaceCount();
    static bool IsPlaceLeft();
    // Adds the next toy's box to the saved list, and counts the win.
    static void Give();
};
