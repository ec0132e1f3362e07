// The graphics card. The program goes on without one: nothing but pictures needs it. A headless run opens it by itself,
// without any display, as soon as somebody wants to see something.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>

class Painter;
class Texture;
struct SDL_Window;

class Graphics {
public:
    // The window must have been made with these SDL_WindowFlags, after this call.
    static uint32_t PrepareWindow();
    // Draws into this window from now on. False, and a line in the log, if the machine can't.
    static bool Open(SDL_Window* window);
    static void Close();
    static bool IsOpen();
    static bool HasWindow();

    // Opens it without a window where there is none yet. False where the machine has no graphics at all.
    static bool Ready();
    static Painter& ThePainter();

    // Shows the finished picture in the window.
    static void Present();
    // The finished picture as it is now.
    static std::shared_ptr<Texture> ReadScreen();

    // For this folder: where the finished picture is drawn, and which opening this is; what was uploaded before is
    // gone.
    static uint32_t ScreenBuffer();
    static int OpeningNumber();
};
