// The connection to the GPU through OpenGL. Only drawing needs it, so the game also runs on a machine without a GPU. A
// headless run opens the connection automatically for the first screenshot; it needs no display.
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

    // For the files of engine/draw: `ScreenBuffer` is the OpenGL frame buffer of the screen. `OpeningNumber` increases
    // whenever OpenGL is opened again, which destroys all earlier textures.
    static uint32_t ScreenBuffer();
    static int OpeningNumber();
};
