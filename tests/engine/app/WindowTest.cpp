/*
 * Drives a real window on SDL's offscreen driver by pushing made-up SDL events, then checks what
 * the rest of the engine sees. Events go through Hear, which queues them, lets the window read
 * them and runs a frame, so touches, keys and the pause state are up to date when it returns. Open
 * replaces the window, and window.txt in the home folder carries size and full screen from one
 * window to the next.
 */
#include "engine/app/Window.h"

#include <SDL2/SDL.h>
#include <gmock/gmock.h>

#include <cstring>

#include "engine/app/App.h"
#include "engine/draw/Screen.h"
#include "engine/system/Files.h"
#include "engine/ui/Touches.h"
#include "engine/ui/Typing.h"
#include "tests/TestRun.h"

#ifdef __SANITIZE_ADDRESS__
// Does nothing, so that the graphics drivers stay loaded until the program ends. Else the leak sanitizer couldn't tell
// that a leak belongs to a driver listed in tools/leaks.txt.
extern "C" int dlclose(void*) noexcept {
    // Zero is what dlclose returns on success, so callers carry on as usual.
    return 0;
}
#endif

using testing::ElementsAre;

class WindowTest : public TestRun {
protected:
    WindowTest() {
        // SDL reads this variable when its video part starts, so it must be set before the first
        // window is made.
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        Open(glm::ivec2(1200, 600));
    }
    void Open(std::optional<glm::ivec2> size) {
        // The old window must be gone before the new one is made, because closing it writes
        // window.txt, which the new one reads. Assigning alone would construct the new window
        // first.
        window.reset();
        window = std::make_unique<Window>("test", size, Files::Home() / "window.txt");
        Hear({});
    }

    void Hear(std::vector<SDL_Event> events) {
        // SDL copies each event into its own queue, so the local vector may die afterwards.
        for (SDL_Event& event : events) SDL_PushEvent(&event);
        window->Listen();
        Advance(0);
    }
    static SDL_Event Happening(SDL_WindowEventID id) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = id;
        return event;
    }
    static SDL_Event Mouse(SDL_EventType type, int x, int y, uint8_t button = SDL_BUTTON_LEFT) {
        SDL_Event event{};
        event.type = type;
        event.button.button = button;
        event.button.x = x;
        event.button.y = y;
        return event;
    }
    // SDL gives finger places as fractions of the window, from 0 to 1 with y pointing down, unlike
    // the pixels of mouse events.
    static SDL_Event Finger(SDL_EventType type, int64_t id, float x, float y) {
        SDL_Event event{};
        event.type = type;
        event.tfinger.fingerId = id;
        event.tfinger.x = x;
        event.tfinger.y = y;
        return event;
    }
    static SDL_Event Key(int code, bool repeat = false, uint16_t held = KMOD_NONE) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = code;
        event.key.keysym.mod = held;
        event.key.repeat = repeat;
        return event;
    }

    std::unique_ptr<Window> window;
};

static std::vector<Vector2> FingerPlaces() {
    std::vector<Vector2> places;
    for (const Touch& touch : Touches::All()) places.push_back(touch.position);
    return places;
}

TEST_F(WindowTest, FingerAndMouseAreSeparateTouches) {
    // The window is 1200 x 600 and touches count y from the bottom. The mouse is placed at the
    // centre of its pixel: (100, 0) becomes (100.5, 600 - 0.5). The finger becomes (0.5 * 1200,
    // 600 - 0.25 * 600) = (600, 450). Its id of 0 must not clash with the mouse.
    Hear({Mouse(SDL_MOUSEBUTTONDOWN, 100, 0), Finger(SDL_FINGERDOWN, 0, 0.5f, 0.25f)});
    EXPECT_THAT(FingerPlaces(), ElementsAre(Vector2(100.5f, 599.5f), Vector2(600, 450)));
    Hear({Finger(SDL_FINGERUP, 0, 0.5f, 0.25f), Mouse(SDL_MOUSEBUTTONDOWN, 5, 5, SDL_BUTTON_MIDDLE)});
    EXPECT_TRUE(App::MiddleButtonPressed());
    // A frame without events ends the middle button's press, although no release was sent. The
    // left button is still down, so its touch stays.
    Hear({});
    EXPECT_THAT(FingerPlaces(), ElementsAre(Vector2(100.5f, 599.5f)));
    EXPECT_FALSE(App::MiddleButtonPressed());

    // Losing the focus cancels the touch that is still held, but does not pause the game.
    Hear({Happening(SDL_WINDOWEVENT_FOCUS_LOST)});
    EXPECT_TRUE(Touches::All()[0].cancelled);
    EXPECT_FALSE(App::IsPaused());
}

TEST_F(WindowTest, KeysGoToTheTextFieldWhileItIsEdited) {
    // Records text and keys in one string, so that their order is checked too.
    struct Field : ITypist {
        std::string text;
        void OnText(std::string_view typed) override { text += typed; }
        void OnKey(TypingKey key) override { text += NameOf(key); }
        void OnTypingEnded() override {}
    } field;
    SDL_Event letter{};
    letter.type = SDL_TEXTINPUT;
    std::strcpy(letter.text.text, "ü");

    // Without a text field the letter goes nowhere, and a repeated Escape from a held key does not
    // count as going back.
    Hear({letter, Key(SDLK_ESCAPE, true)});
    EXPECT_FALSE(App::BackPressed());
    Hear({Key(SDLK_ESCAPE)});
    EXPECT_TRUE(App::BackPressed());

    Typing::Begin(field);
    Hear({letter, Key(SDLK_KP_ENTER), Key(SDLK_ESCAPE)});
    EXPECT_EQ(field.text, "üEnterEscape");
    EXPECT_FALSE(App::BackPressed());
    // Field lives on the stack, so typing must end before the test returns.
    Typing::End(field);
}

TEST_F(WindowTest, WindowRemembersItsSizeAndKeepsASupportedAspectRatio) {
    Open(glm::ivec2(900, 500));
    // Without a size, the window takes the one that its predecessor saved on closing.
    Open({});
    EXPECT_EQ(Screen::Size(), Vector2(900, 500));

    // A window that is too wide loses width and one that is too tall loses height: 1800 x 600 has
    // a ratio of 3 and is cut to about 2.33, while 600 x 600 is cut to about 1.33. 1280 x 800, at
    // 1.6, stays as it is.
    const struct {
        glm::ivec2 pulled, kept;
    } CASES[] = {{{1800, 600}, {1401, 600}}, {{600, 600}, {600, 451}}, {{1280, 800}, {1280, 800}}};
    for (const auto& [pulled, kept] : CASES) {
        Open(pulled);
        Hear({Happening(SDL_WINDOWEVENT_SIZE_CHANGED)});
        EXPECT_EQ(Screen::Size(), Vector2(kept));
    }
}

TEST_F(WindowTest, WindowShrinksToFitTheScreen) {
    SDL_Rect screen;
    ASSERT_EQ(SDL_GetDisplayUsableBounds(0, &screen), 0);
    // Close first, then delete: closing writes the file again, and the next window would find a
    // remembered size.
    window.reset();
    Files::Delete(Files::Home() / "window.txt");
    Open({});
    EXPECT_NEAR(Screen::Aspect(), 16 / 9.f, 0.01f);
    // The larger of the two shares must be 0.9. On a usable area of 1920 x 1080 that gives 1728 x
    // 972.
    EXPECT_NEAR(std::max(Screen::Width() / float(screen.w), Screen::Height() / float(screen.h)), 0.9f, 0.01f);

    Open(glm::ivec2(screen.w + 100, screen.h + 100));
    // The remembered size is 100 too large both ways, and must be cut to the usable area on
    // reopening.
    Open({});
    EXPECT_EQ(Screen::Size(), Vector2(screen.w, screen.h));
}

TEST_F(WindowTest, WindowRemembersFullScreen) {
    SDL_Rect screen;
    ASSERT_EQ(SDL_GetDisplayBounds(0, &screen), 0);
    Open(glm::ivec2(800, 500));
    // The second press is a repeat from holding the key, and must not switch full screen off
    // again.
    Hear({Key(SDLK_F11), Key(SDLK_F11, true)});
    EXPECT_EQ(Screen::Size(), Vector2(screen.w, screen.h));

    // Simulate a game that is killed: closing the window rewrites window.txt, so restore the file afterwards.
    const Path memory = Files::Home() / "window.txt";
    // Read while the window is still open, to prove that full screen is saved at the moment of the
    // switch and not just on closing.
    const std::string written = Files::Read(memory).value_or("");
    window.reset();
    Files::Write(memory, written);
    Open({});
    EXPECT_EQ(Screen::Size(), Vector2(screen.w, screen.h));
}

TEST_F(WindowTest, MinimisedWindowCanBeClosed) {
    Hear({Happening(SDL_WINDOWEVENT_MINIMIZED)});
    EXPECT_TRUE(App::IsPaused());
    // The request to close must get through even though the game is paused.
    Hear({Happening(SDL_WINDOWEVENT_CLOSE)});
    EXPECT_TRUE(App::IsAskedToQuit());
}
