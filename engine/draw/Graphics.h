// The OpenGL connection to the GPU. A headless game opens it only when it needs an image, such as a screenshot.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>

class Painter;
class Texture;
struct SDL_Window;

class Graphics {
public:
    // Call it before creating the window. Returns the SDL_WindowFlags that the window needs.
    static uint32_t PrepareWindow();
    // Draws into this window from now on. Returns false and logs an error if OpenGL isn't available.
    static bool Open(SDL_Window* window);
    static void Close();
    static bool IsOpen();
    static bool HasWindow();

    // Opens OpenGL without a window if it isn't open yet. Returns false if the machine doesn't support it.
    static bool Ready();
    static Painter& ThePainter();

    // Shows the finished frame in the window.
    static void Present();
    // Reads the pixels of the finished frame.
    static std::shared_ptr<Texture> ReadScreen();

    // Only for engine/draw: the OpenGL frame buffer of the screen.
    static uint32_t ScreenBuffer();
    // Increases when OpenGL is closed and opened again. All earlier textures are lost then.
    static int OpeningNumber();
};
