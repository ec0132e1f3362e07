// The way back from other threads: whatever they have to say to the game is posted here and runs on the main thread at
// the start of a frame. Nothing else of the game may be touched from outside.
#pragma once

#include <functional>

class MainThread {
public:
    // From any thread, at any time since the program started. Actions run in the order in which they were posted.
    static void Post(std::function<void()> action);

    // The same, but never in the frame that is just beginning: for answers, which nobody expects before they have
    // finished asking.
    static void PostForNextFrame(std::function<void()> action);

    // For the frame loop: runs what has been posted, also what is posted meanwhile. An action that throws is logged and
    // leaves the rest to the next frame.
    static void RunPosted();
};
