// Sends keyboard input to the text field that has the focus. That field then receives all keys, including the back key,
// and the game receives none.
#pragma once

#include <string_view>

enum class TypingKey { Backspace, Delete, Left, Right, Home, End, Enter, Escape };

// Base class of text fields: receives what the player types.
class ITypist {
public:
    virtual ~ITypist() = default;
    virtual void OnText(std::string_view text) = 0;
    virtual void OnKey(TypingKey key) = 0;
    // Called when another text field takes the focus.
    virtual void OnTypingEnded() = 0;
};

class Typing {
public:
    // Whether a text field has the focus. Keys must then be passed to the functions below and not to the game.
    static bool IsOn();
    // Complete UTF-8 characters, as composed by the system's input method.
    static void Text(std::string_view text);
    static void Key(TypingKey key);

    static void Begin(ITypist& typist);
    static void End(ITypist& typist);
};
