// Lets other threads run code on the main thread: posted functions run at the start of a frame. Other threads must not
// access the game's objects directly.
#pragma once

#include <functional>

class MainThread {
public:
    // Callable from any thread. The functions run in the order of the calls.
    static void Post(std::function<void()> action);

    // Like `Post`, but the function runs in the next frame at the earliest. So the result of a request never arrives in
    // the frame in which the request was sent.
    static void PostForNextFrame(std::function<void()> action);

    // For the frame loop: runs all posted functions, and those that are posted while it runs. If a function throws, the
    // exception is logged, and the remaining functions run in the next frame.
    static void RunPosted();
};
