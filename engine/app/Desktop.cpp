/*
 * Copies text and opens web pages through SDL once `Connect` has been called. The copied text and
 * the accepted addresses are also recorded in per-run variables, with or without SDL. After
 * `Connect`, though, the clipboard is read from SDL alone, so it can hold text from other
 * programs.
 */
#include "engine/app/Desktop.h"

#include <SDL2/SDL.h>

#include <algorithm>

#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

static PerRun<bool> isConnected{false};
static PerRun<std::string> clipboard;
static PerRun<std::vector<std::string>> openedPages;

void Desktop::Connect() {
    isConnected = true;
}

void Desktop::SetClipboard(const std::string& text) {
    *clipboard = text;
    if (isConnected && SDL_SetClipboardText(text.c_str()) != 0)
        Log::Warning(std::string("The text can't be copied to the clipboard: ") + SDL_GetError());
}

std::string Desktop::Clipboard() {
    if (!isConnected) return *clipboard;
    char* text = SDL_GetClipboardText();
    // SDL hands over memory that the caller must free, so the text is copied first. A
    // `std::string` must not be built from null.
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

static bool IsPage(const std::string& address) {
    std::string start = address.substr(0, 8);
    std::ranges::transform(start, start.begin(), [](unsigned char c) { return std::tolower(c); });
    // Spaces and control characters are refused anywhere in the address, while bytes above 127
    // pass.
    const bool isPlain = std::ranges::none_of(address, [](unsigned char c) { return c <= ' ' || c == 127; });
    return isPlain && (start.starts_with("http://") || start.starts_with("https://"));
}

void Desktop::OpenPage(const std::string& address) {
    if (!IsPage(address)) return Log::Warning("Only http and https pages can be opened, not " + address);
    openedPages->push_back(address);
    // SDL starts the browser without a shell, so the address needs no escaping.
    if (isConnected && SDL_OpenURL(address.c_str()) != 0)
        Log::Warning(std::string("The page can't be opened: ") + SDL_GetError());
}

const std::vector<std::string>& Desktop::OpenedPages() {
    return openedPages;
}
