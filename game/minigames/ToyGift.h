// The toys that minigames give away, one after the other. Each waits in a box in the main room.
#pragma once

class ToyGift {
public:
    static constexpr int TOY_PLACES = 18;  // in the room; the first is filled by the first grown pet

    static bool IsPlaceLeft();
    // Adds the next toy's box to the saved list, and counts the win.
    static void Give();
};
