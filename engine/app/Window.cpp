#include "engine/app/Window.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <fstream>
#include <stdexcept>

#include "engine/app/App.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Assets.h"
#include "engine/ui/Touches.h"
#include "engine/ui/Typing.h"

// The rooms are drawn to fill windows between these aspect ratios.
static constexpr float NARROWEST = 4 / 3.f, WIDEST = 21 / 9.f;

struct Window::State {
    SDL_Window* window = nullptr;
    std::filesystem::path memory;
    // The position of the window's frame and the size of its content, while the window is neither maximised, minimised
    // nor full screen.
    SDL_Rect place{};
    bool isMaximised = false, isFullScreen = false;

    void Recall();
    void Remember() const;
    void MoveInside();
    void Measure();
    void KeepShape();
    void SwitchFullScreen();
    Vector2 Pixel(float x, float y) const;
    void HandleEvent(const SDL_Event& event);
    void HandleWindow(const SDL_WindowEvent& event);
    void HandleKey(const SDL_KeyboardEvent& event);
    void HandleMouseButton(const SDL_MouseButtonEvent& event);
};

// Centred on the screen, but a little higher, since the title bar moves the window's content down.
static SDL_Rect FirstPlace(std::optional<glm::ivec2> size) {
    constexpr float SHARE = 0.9f, SHAPE = 16 / 9.f;
    SDL_Rect screen{0, 0, 1280, 720};
    SDL_GetDisplayUsableBounds(0, &screen);
    const float width = SHARE * std::min(float(screen.w), float(screen.h) * SHAPE);
    const glm::ivec2 own = size.value_or(glm::ivec2(width, width / SHAPE));
    const glm::ivec2 margin = glm::max(glm::ivec2(screen.w, screen.h) - own, 0);
    return {screen.x + margin.x / 2, screen.y + margin.y / 3, own.x, own.y};
}

static void SetIcon(SDL_Window* window) {
    SDL_Surface* icon = IMG_Load((Assets::Folder() + "/pictures/Icon.svg").c_str());
    if (icon) SDL_SetWindowIcon(window, icon);
    SDL_FreeSurface(icon);
}

Window::Window(const std::string& title, std::optional<glm::ivec2> size, std::filesystem::path memory)
    : state(std::make_unique<State>()) {
    // SDL would otherwise also send a mouse event for each touch and a touch for each mouse event, and every tap would
    // count twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // A click that activates the window also counts as a tap.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(std::string("There is no display to play on: ") + SDL_GetError());
    // Without a display, SDL chooses its driver "offscreen", and the player would see nothing. Only tests choose this
    // driver themselves, with SDL_HINT_VIDEODRIVER.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") && !SDL_GetHint(SDL_HINT_VIDEODRIVER))
        throw std::runtime_error("There is no display to play on.");

    state->memory = std::move(memory);
    state->place = FirstPlace(size);
    state->Recall();
    if (size) {
        state->place.w = size->x;
        state->place.h = size->y;
        state->isMaximised = state->isFullScreen = false;
    }
    const auto& [x, y, width, height] = state->place;
    const uint32_t flags = Graphics::PrepareWindow() | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI |
                           (state->isMaximised ? SDL_WINDOW_MAXIMIZED : 0) |
                           (state->isFullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    state->window = SDL_CreateWindow(title.c_str(), x, y, width, height, flags);
    if (!state->window || !Graphics::Open(state->window))
        throw std::runtime_error(std::string("This display can't show the game: ") + SDL_GetError());
    SDL_SetWindowMinimumSize(state->window, 480, 270);
    SetIcon(state->window);
    SDL_StartTextInput();
    SDL_PumpEvents();  // receives the size of the window's title bar and borders
    state->Measure();
    if (!size) state->MoveInside();
}

Window::~Window() {
    if (state->window) {
        state->Remember();
        Graphics::Close();
        SDL_DestroyWindow(state->window);
    }
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Listen(std::chrono::milliseconds patience) {
    SDL_Event event;
    if (patience.count() > 0 && SDL_WaitEventTimeout(&event, int(patience.count()))) state->HandleEvent(event);
    while (SDL_PollEvent(&event)) state->HandleEvent(event);
}

void Window::ComeToFront() {
    if (SDL_GetWindowFlags(state->window) & SDL_WINDOW_MINIMIZED) SDL_RestoreWindow(state->window);
    SDL_RaiseWindow(state->window);
}

// --- Position and size

void Window::State::Recall() {
    constexpr int LEAST = 100, MOST = 8192;  // many graphics processors can't fill a larger window
    SDL_Rect last;
    bool wasMaximised = false;
    std::ifstream file(memory);
    if (!(file >> last.x >> last.y >> last.w >> last.h >> wasMaximised)) return;
    if (std::min(last.w, last.h) < LEAST || std::max(last.w, last.h) > MOST) return;
    if (std::max(std::abs(int64_t(last.x)), std::abs(int64_t(last.y))) > 1'000'000) return;
    isMaximised = wasMaximised;
    if (!(file >> isFullScreen)) isFullScreen = false;
    place.w = last.w;
    place.h = last.h;
    // Use the old position only if it is still on a display, since that display may have been disconnected.
    for (int i = 0; i < SDL_GetNumVideoDisplays(); i++) {
        SDL_Rect display, common;
        if (SDL_GetDisplayUsableBounds(i, &display) == 0 && SDL_IntersectRect(&display, &last, &common) &&
            common.w >= 100 && common.h >= 100)
            place = last;
    }
}

void Window::State::Remember() const {
    std::ofstream(memory) << place.x << " " << place.y << " " << place.w << " " << place.h << " " << isMaximised << " "
                          << isFullScreen << "\n";
}

static bool FillsScreen(SDL_Window* window) {
    return SDL_GetWindowFlags(window) & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN);
}

// Moves the window into the usable part of the screen, so that no panel hides it.
void Window::State::MoveInside() {
    SDL_Rect screen;
    if (FillsScreen(window) || SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &screen) != 0) return;
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
    const int width = std::min(place.w, screen.w - left - right), height = std::min(place.h, screen.h - top - bottom);
    const int x = std::clamp(place.x, screen.x, screen.x + screen.w - left - right - width);
    const int y = std::clamp(place.y, screen.y, screen.y + screen.h - top - bottom - height);
    if (width != place.w || height != place.h) SDL_SetWindowSize(window, width, height);
    if (x != place.x || y != place.y) SDL_SetWindowPosition(window, x + left, y + top);
    Measure();
}

void Window::State::Measure() {
    int width, height;
    SDL_GL_GetDrawableSize(window, &width, &height);
    Screen::SetSize(width, height);
    float dots = 0;
    SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &dots, nullptr, nullptr);
    Screen::SetDotsPerInch(dots);

    const uint32_t flags = SDL_GetWindowFlags(window);
    isFullScreen = flags & SDL_WINDOW_FULLSCREEN;
    if (isFullScreen) return;
    isMaximised = flags & SDL_WINDOW_MAXIMIZED;
    if (flags & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_MINIMIZED)) return;
    // SDL sets the position of a window's frame, but returns the position of its content.
    int top = 0, left = 0;
    SDL_GetWindowBordersSize(window, &top, &left, nullptr, nullptr);
    SDL_GetWindowPosition(window, &place.x, &place.y);
    SDL_GetWindowSize(window, &place.w, &place.h);
    place.x -= left;
    place.y -= top;
}

// Corrects the window's size if its aspect ratio is outside the supported range. The window only shrinks: a window that
// fills half of the screen would otherwise grow over its neighbour.
void Window::State::KeepShape() {
    if (FillsScreen(window) || SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED) return;
    const int width = std::min(place.w, int(float(place.h) * WIDEST) + 1);
    const int height = std::min(place.h, int(float(place.w) / NARROWEST) + 1);
    if (place.w - width <= 1 && place.h - height <= 1) return;
    SDL_SetWindowSize(window, width, height);
    Measure();
}

void Window::State::SwitchFullScreen() {
    isFullScreen = !isFullScreen;
    SDL_SetWindowFullscreen(window, isFullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    // SDL gives the window its normal size, even if it was maximised before.
    if (!isFullScreen && isMaximised) SDL_MaximizeWindow(window);
    Remember();  // saves the window's state, in case the game is killed later
    Measure();
}

// --- System events

// Converts a position in the window to a pixel. SDL counts from the top, in points that can be larger than pixels.
Vector2 Window::State::Pixel(float x, float y) const {
    int width, height;
    SDL_GetWindowSize(window, &width, &height);
    return {(x + 0.5f) / float(width) * float(Screen::Width()),
            (1 - (y + 0.5f) / float(height)) * float(Screen::Height())};
}

// The game uses finger 0 for the mouse, so the ids of real fingers are shifted by 1.
static int64_t Finger(const SDL_TouchFingerEvent& event) {
    return event.fingerId + 1;
}
static Vector2 Place(const SDL_TouchFingerEvent& event) {
    return {event.x * float(Screen::Width()), (1 - event.y) * float(Screen::Height())};
}

void Window::State::HandleEvent(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            return App::Quit();
        case SDL_WINDOWEVENT:
            return HandleWindow(event.window);
        case SDL_KEYDOWN:
            return HandleKey(event.key);
        case SDL_TEXTINPUT:
            if (Typing::IsOn()) Typing::Text(event.text.text);
            return;
        case SDL_MOUSEMOTION:
            return Touches::Move(Touches::MOUSE, Pixel(float(event.motion.x), float(event.motion.y)));
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            return HandleMouseButton(event.button);
        case SDL_MOUSEWHEEL:
            return Touches::TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
        case SDL_FINGERDOWN:
            return Touches::Press(Finger(event.tfinger), Place(event.tfinger));
        case SDL_FINGERMOTION:
            return Touches::Move(Finger(event.tfinger), Place(event.tfinger));
        case SDL_FINGERUP:
            return Touches::Lift(Finger(event.tfinger), Place(event.tfinger));
    }
}

void Window::State::HandleWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_CLOSE:
            return App::Quit();
        case SDL_WINDOWEVENT_MINIMIZED:
            return App::SetMinimised(true);
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_MAXIMIZED:
            Measure();
            return App::SetMinimised(false);
        case SDL_WINDOWEVENT_FOCUS_LOST:
            return App::SetFocused(false);
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            return App::SetFocused(true);
        case SDL_WINDOWEVENT_LEAVE:
            return Touches::MouseLeft();
        case SDL_WINDOWEVENT_MOVED:
            return Measure();
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            Measure();
            return KeepShape();
    }
}

void Window::State::HandleMouseButton(const SDL_MouseButtonEvent& event) {
    const bool isDown = event.type == SDL_MOUSEBUTTONDOWN;
    const Vector2 place = Pixel(float(event.x), float(event.y));
    if (event.button == SDL_BUTTON_MIDDLE && isDown) App::PressMiddleButton();
    if (event.button != SDL_BUTTON_LEFT) return;
    isDown ? Touches::Press(Touches::MOUSE, place) : Touches::Lift(Touches::MOUSE, place);
}

void Window::State::HandleKey(const SDL_KeyboardEvent& event) {
    const int pressed = event.keysym.sym;
    if (pressed == SDLK_F11 || (pressed == SDLK_RETURN && event.keysym.mod & KMOD_ALT)) {
        if (!event.repeat) SwitchFullScreen();
        return;
    }
    static constexpr std::pair<int, TypingKey> KEYS[] = {
        {SDLK_BACKSPACE, TypingKey::Backspace}, {SDLK_DELETE, TypingKey::Delete},  {SDLK_LEFT, TypingKey::Left},
        {SDLK_RIGHT, TypingKey::Right},         {SDLK_HOME, TypingKey::Home},      {SDLK_END, TypingKey::End},
        {SDLK_RETURN, TypingKey::Enter},        {SDLK_KP_ENTER, TypingKey::Enter}, {SDLK_ESCAPE, TypingKey::Escape},
        {SDLK_AC_BACK, TypingKey::Escape}};
    for (const auto& [code, key] : KEYS) {
        if (code != pressed) continue;
        if (Typing::IsOn()) return Typing::Key(key);
        if (key == TypingKey::Escape && !event.repeat) App::PressBack();
    }
}
