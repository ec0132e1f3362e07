// A second OpenGL context for other threads. Creating and filling a large texture can take longer than a frame, so
// another thread does it, and the main thread only uses the finished texture.
#pragma once

#include <functional>

class SecondContext {
public:
    // Both are called on the main thread, after opening and before closing OpenGL. `Close` waits until no thread uses
    // the context.
    static void Open();
    static void Close();

    // Callable from any other thread, by one at a time. Returns when the GPU has finished `work`. Does nothing if
    // OpenGL is closed or the driver doesn't support a second context.
    static void Use(const std::function<void()>& work);
};
