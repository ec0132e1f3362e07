// The connection to the GPU through OpenGL. The game also runs without one, since only drawing needs it. A headless run
// opens it automatically for the first screenshot, without any display.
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

    // For the files of engine/draw: the frame buffer of the screen. `OpeningNumber` changes whenever OpenGL is opened
    // again, after which all earlier textures are lost.
    static uint32_t ScreenBuffer();
    static int OpeningNumber();
};
