/*
 * Holds the state that the whole app shares and passes events from the window to the game. Changes
 * of focus and minimising reach the game's handlers at once through TellGame, while keys and links
 * are collected until BeginFrame hands them over. Quitting is only a request that others have to
 * query. Everything except the frame rate option lives in one per-run state.
 */
#include "engine/app/App.h"

#include <vector>

#include "engine/audio/Audio.h"
#include "engine/scene/Lives.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"
#include "engine/system/Preferences.h"
#include "engine/system/Setting.h"
#include "engine/ui/Touches.h"

namespace {

struct Keys {
    bool back = false, middle = false;
};

struct State {
    std::string launchLink;
    bool forDevelopers = false;
    std::vector<std::string> links;
    // Presses gather in `nextKeys`, while `keys` holds those that the current frame sees.
    Keys keys, nextKeys;
    bool isMinimised = false, isFocused = true;  // the window's state now; the game may not have been notified yet
    bool isPaused = false, hasFocus = true;      // the state of which the game was last notified
    bool quit = false;
    int frameRate = 60;
    std::vector<std::function<void()>> lastCalls;
};

PerRun<State> state;
// If this option isn't 0, it overrides the frame rate that the game asks for.
Setting<int> framesPerSecond{"framesPerSecond", 0};

// Calls the game's handlers after the window's state has changed: `OnFocus(false)` before `OnPause(true)`, and
// `OnPause(false)` before `OnFocus(true)`.
void TellGame() {
    // A minimised window counts as unfocused even if `isFocused` is still true. Minimising a
    // focused window therefore tells the game of the lost focus and then of the pause.
    const bool hasFocus = state->isFocused && !state->isMinimised;
    if (!hasFocus) Touches::CancelAll();
    if (state->hasFocus && !hasFocus) {
        // Changes before the handlers run, so that a handler that causes another TellGame doesn't
        // announce the same loss twice.
        state->hasFocus = false;
        Lives::Tell(Handler::Focus, false);
    }
    if (state->isPaused != state->isMinimised) {
        state->isPaused = state->isMinimised;
        Audio::SetPaused(state->isPaused);
        Lives::Tell(Handler::Pause, state->isPaused);
        if (state->isPaused) {
            App::AfterPause();
            // Comes after the pause handlers and AfterPause, so that preferences they set are
            // flushed as well.
            Preferences::Flush();
        }
    }
    if (hasFocus && !state->hasFocus) {
        state->hasFocus = true;
        Lives::Tell(Handler::Focus, true);
    }
}

}  // namespace

void App::Quit() {
    state->quit = true;
}
bool App::IsAskedToQuit() {
    return state->quit;
}
bool App::IsQuitting() {
    return Lives::IsQuitting();
}
void App::AtLast(std::function<void()> call) {
    state->lastCalls.push_back(std::move(call));
}

void App::RunLastCalls() {
    // Reads the size anew each round, so that a call added by a running one also gets its turn.
    for (size_t i = 0; i < state->lastCalls.size(); i++) {
        try {
            state->lastCalls[i]();
        } catch (...) {
            // A call that throws is logged and doesn't keep the later ones from running.
            LogHandlerException("the end of the game");
        }
    }
    state->lastCalls.clear();
}

bool App::BackPressed() {
    return state->keys.back;
}
bool App::MiddleButtonPressed() {
    return state->keys.middle;
}
void App::PressBack() {
    state->nextKeys.back = true;
}
void App::PressMiddleButton() {
    state->nextKeys.middle = true;
}

const std::string& App::LaunchLink() {
    return state->launchLink;
}
void App::OpenLink(std::string link) {
    state->links.push_back(std::move(link));
}

int App::TargetFrameRate() {
    // An option of 0 or less leaves the game's own rate in force. A positive one is used as it is,
    // without the limits of SetTargetFrameRate.
    return framesPerSecond > 0 ? framesPerSecond : state->frameRate;
}
void App::SetTargetFrameRate(int rate) {
    state->frameRate = std::clamp(rate, 1, 1000);
}

bool App::IsForDevelopers() {
    return state->forDevelopers;
}

void App::SetMinimised(bool minimised) {
    state->isMinimised = minimised;
    TellGame();
}
void App::SetFocused(bool focused) {
    state->isFocused = focused;
    TellGame();
}
bool App::IsPaused() {
    return state->isPaused;
}

void App::Start(std::string launchLink, bool forDevelopers) {
    state->launchLink = std::move(launchLink);
    state->forDevelopers = forDevelopers;
}

void App::BeginFrame() {
    // A press lasts for exactly one frame. One that arrives during a frame is seen in the next.
    state->keys = std::exchange(state->nextKeys, {});
    // If there are handlers, they consume the press, and BackPressed returns false in this frame.
    // Without handlers the key stays set.
    if (OnBackCaught->HasHandlers() && std::exchange(state->keys.back, false)) OnBackCaught();
    // The list is emptied before the handlers run, so a link opened by a handler waits for the
    // next frame.
    for (const std::string& link : std::exchange(state->links, {})) OnLink(link);
}
