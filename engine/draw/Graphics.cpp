#include "engine/draw/Graphics.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Shading.h"
#include "engine/draw/card/CardTexture.h"
#include "engine/draw/card/SecondContext.h"
#include "engine/system/Log.h"

namespace {

struct Connection {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    bool ownsWindow = false, failed = false;
    int number = 0;
    std::unique_ptr<Painter> painter;
    std::unique_ptr<CardTexture> screen;  // replaces the window's frame buffer in a headless run
};
// There is one connection per process, since without a window it is reused by later runs. It is never destroyed,
// because the driver may be unloaded before static destructors run.
Connection& card = *new Connection;

bool Connect(SDL_Window* window) {
    card.window = window;
    card.context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (!card.context) {
        Log::Error(std::string("No graphics: ") + SDL_GetError());
        return false;
    }
    card.number++;
    Shading::Reset();
    card.painter = std::make_unique<Painter>();
    SecondContext::Open();
    return true;
}

}  // namespace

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
    if (card.failed) return false;
    if (!SDL_WasInit(SDL_INIT_VIDEO)) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
    }
    const uint32_t flags = PrepareWindow() | SDL_WINDOW_HIDDEN;
    card.ownsWindow = true;
    card.failed = !Connect(SDL_CreateWindow("", 0, 0, 16, 16, flags));
    return !card.failed;
}

void Graphics::Close() {
    SecondContext::Close();
    card.painter.reset();
    card.screen.reset();
    if (card.context) SDL_GL_DeleteContext(card.context);
    if (card.ownsWindow && card.window) SDL_DestroyWindow(card.window);
    const int number = card.number;
    card = Connection();
    card.number = number;
}

bool Graphics::IsOpen() {
    return card.context != nullptr;
}

bool Graphics::HasWindow() {
    return IsOpen() && !card.ownsWindow;
}

Painter& Graphics::ThePainter() {
    return *card.painter;
}

void Graphics::Present() {
    if (HasWindow()) SDL_GL_SwapWindow(card.window);
}

uint32_t Graphics::ScreenBuffer() {
    if (HasWindow()) return 0;
    if (!card.screen || card.screen->Width() != Screen::Width() || card.screen->Height() != Screen::Height())
        card.screen = std::make_unique<CardTexture>(Screen::Width(), Screen::Height());
    return card.screen->FrameBuffer();
}

std::shared_ptr<Texture> Graphics::ReadScreen() {
    auto picture = std::make_shared<Texture>(Screen::Width(), Screen::Height());
    std::vector<Pixel> pixels(size_t(Screen::Width()) * Screen::Height());
    glBindFramebuffer(GL_FRAMEBUFFER, ScreenBuffer());
    glReadPixels(0, 0, Screen::Width(), Screen::Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    for (Pixel& pixel : pixels) pixel.a = 255;
    picture->SetPixels(pixels);
    return picture;
}

int Graphics::OpeningNumber() {
    return card.number;
}
