// The keyboard, as far as somebody writes on it. A text field that has the focus takes every key, the back key
// included, and the game hears none of them.
#pragma once

#include <string_view>

enum class TypingKey { Backspace, Delete, Left, Right, Home, End, Enter, Escape };

// Somebody who can be written to.
class ITypist {
public:
    virtual ~ITypist() = default;
    virtual void OnText(std::string_view text) = 0;
    virtual void OnKey(TypingKey key) = 0;
    // Somebody else is written to from now on.
    virtual void OnTypingEnded() = 0;
};

class Typing {
public:
    // Whether somebody has the focus: then keys go to the operations below and nowhere else.
    static bool IsOn();
    // Whole characters in UTF-8, as the system composed them.
    static void Text(std::string_view text);
    static void Key(TypingKey key);

    static void Begin(ITypist& typist);
    static void End(ITypist& typist);
};
