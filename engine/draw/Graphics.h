// The graphics card. The program goes on without one: nothing but pictures needs it. A headless run opens it by itself,
// without any display, as soon as somebody wants to see something.
#pragma once

#include <memory>

#include "engine/draw/Painter.h"

struct SDL_Window;

class Graphics {
public:
    // What a window must be created with (SDL_WindowFlags).
    static uint32_t PrepareWindow();
    // Draws into this window from now on.
    static void Open(SDL_Window* window);
    // Opens it without a window if need be. False where the machine has no graphics at all, which is logged once.
    static bool Ready();
    static bool IsOpen();
    static void Close();

    static Painter& ThePainter();

    // Shows the finished picture in the window.
    static void Present();
    // The window's picture as it was drawn last.
    static std::shared_ptr<Texture> ReadScreen();

    // Counts the openings: what was uploaded before the last one is gone.
    static int Card();
};
