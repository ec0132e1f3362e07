// A second OpenGL context for other threads. Creating and filling a large texture can take longer than a frame, so
// another thread does it, and the main thread only uses the finished texture.
#pragma once

#include <functional>

class SecondContext {
public:
    // The main thread calls `Open` after opening OpenGL and `Close` before closing it. `Close` waits until no thread
    // uses the second context.
    static void Open();
    static void Close();

    // Runs `work` on the calling thread, which must not be the main thread, and returns when the GPU has finished it.
    // Only one thread at a time can use the context; others wait. Does nothing if OpenGL is closed or the driver
    // doesn't support a second context.
    static void Use(const std::function<void()>& work);
};
