// The toys that minigames award, one after the other. Each toy waits in a gift box in the main room.
#pragma once

class ToyGift {
public:
    // The number of places for toys in the main room.
    static int PlaceCount();
    static bool IsPlaceLeft();
    // Adds a gift box with the next toy to the saved game, and counts the win.
    static void Give();
};
