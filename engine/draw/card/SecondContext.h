// A second way to the graphics card, for the other cores. To make a large texture and fill it can take longer than a
// frame, so they do that, too, and the main thread only takes the finished texture over.
#pragma once

#include <functional>

class SecondContext {
public:
    // On the main thread, while the card is open. Closing waits for the one who is inside.
    static void Open();
    static void Close();

    // On any other thread, one at a time. When this returns, the card has what `work` gave it. Where the driver has no
    // second way, or the card isn't open, nothing is done.
    static void Use(const std::function<void()>& work);
};
