/*
 * Holds the one OpenGL connection of the process: window, context, painter and a texture that
 * stands in for the screen. `Open` uses the game's window and `Ready` makes a hidden one if
 * nothing is open; both go through `Connect`, and `Close` undoes either. `ThePainter` may only be
 * called while the connection is open.
 */
#include "engine/draw/Graphics.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Shading.h"
#include "engine/draw/gpu/GpuTexture.h"
#include "engine/draw/gpu/SecondContext.h"
#include "engine/system/Log.h"

namespace {

struct Connection {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    bool ownsWindow = false, failed = false;
    // Counts successful openings and outlives `Close`.
    int number = 0;
    std::unique_ptr<Painter> painter;
    std::unique_ptr<GpuTexture> screen;  // the frame buffer that is used if there is no window
};
// Tests that start the game repeatedly keep this connection. It is never deleted, because the OpenGL driver may be
// unloaded before static destructors run.
Connection& connection = *new Connection;

bool Connect(SDL_Window* window) {
    connection.window = window;
    connection.context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (!connection.context) {
        Log::Error(std::string("OpenGL isn't available: ") + SDL_GetError());
        return false;
    }
    connection.number++;
    Shading::Reset();
    connection.painter = std::make_unique<Painter>();
    SecondContext::Open();
    return true;
}

}  // namespace

// SDL takes these settings into account when it creates the window and the context, so they must
// be set before.
uint32_t Graphics::PrepareWindow() {
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    return SDL_WINDOW_OPENGL;
}

bool Graphics::Open(SDL_Window* window) {
    Close();
    if (!Connect(window)) return false;
    SDL_GL_SetSwapInterval(1);
    return true;
}

bool Graphics::Ready() {
    if (IsOpen()) return true;
    if (connection.failed) return false;
    if (!SDL_WasInit(SDL_INIT_VIDEO)) {
        // The driver is chosen during initialisation, so the hint must come first.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
    }
    const uint32_t flags = PrepareWindow() | SDL_WINDOW_HIDDEN;
    // Set before connecting, so that `Close` destroys the hidden window even if it gets no
    // context.
    connection.ownsWindow = true;
    // Remembers a failure, so that a caller that asks in each frame doesn't try again and log each
    // time. `Close` clears this.
    connection.failed = !Connect(SDL_CreateWindow("", 0, 0, 16, 16, flags));
    return !connection.failed;
}

void Graphics::Close() {
    SecondContext::Close();
    // Painter and texture go while their context still exists, and the context goes before its
    // window.
    connection.painter.reset();
    connection.screen.reset();
    if (connection.context) SDL_GL_DeleteContext(connection.context);
    if (connection.ownsWindow && connection.window) SDL_DestroyWindow(connection.window);
    // Kept over the reset: if counting began anew, a reopened connection could have the same
    // number as the lost one.
    const int number = connection.number;
    connection = Connection();
    connection.number = number;
}

bool Graphics::IsOpen() {
    return connection.context != nullptr;
}

bool Graphics::HasWindow() {
    return IsOpen() && !connection.ownsWindow;
}

Painter& Graphics::ThePainter() {
    return *connection.painter;
}

void Graphics::Present() {
    if (HasWindow()) SDL_GL_SwapWindow(connection.window);
}

uint32_t Graphics::ScreenBuffer() {
    if (HasWindow()) return 0;
    // A new screen size replaces the texture, so don't keep the returned buffer from an earlier
    // frame.
    if (!connection.screen || connection.screen->Width() != Screen::Width() ||
        connection.screen->Height() != Screen::Height())
        connection.screen = std::make_unique<GpuTexture>(Screen::Width(), Screen::Height());
    return connection.screen->FrameBuffer();
}

std::shared_ptr<Texture> Graphics::ReadScreen() {
    auto picture = std::make_shared<Texture>(Screen::Width(), Screen::Height());
    std::vector<Pixel> pixels(size_t(Screen::Width()) * Screen::Height());
    glBindFramebuffer(GL_FRAMEBUFFER, ScreenBuffer());
    // Call this before `Present`, since the content of a window's back buffer is undefined after
    // the swap.
    glReadPixels(0, 0, Screen::Width(), Screen::Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    for (Pixel& pixel : pixels) pixel.a = 255;
    picture->SetPixels(pixels);
    return picture;
}

int Graphics::OpeningNumber() {
    return connection.number;
}
