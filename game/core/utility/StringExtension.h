// Text conversions that the engine's class `Text` doesn't have.
#pragma once

#include "engine/system/Text.h"

class StringExtension {
public:
    static std::string FirstLetterLowercase(std::string_view text) {
        const std::string_view first = Text::Cut(text, 1);
        return Text::Lower(first) + std::string(text.substr(first.size()));
    }
};
