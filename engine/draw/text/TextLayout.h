// Computes the position of each letter of a text: lines, wrapping, alignment, and the tags <color=#RRGGBB> and
// <mspace=0.6em>. It doesn't depend on the screen's resolution, so a text has the same layout everywhere.
#pragma once

#include <limits>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/draw/text/Font.h"
#include "engine/system/Values.h"

enum class TextAlign { Left, Center, Right };

struct TextFormat {
    std::shared_ptr<const Font> font;
    // The letter height. All other lengths of the layout have the same unit.
    float size = 36;
    TextAlign align = TextAlign::Center;
    float lineSpacing = 1;
    // Switch this off for texts from outside, such as log lines, so that their tags are shown as text.
    bool tags = true;
};

struct PlacedLetter {
    char32_t letter = 0;
    // Where the letter starts on the baseline. x = 0 is the text's left side, centre or right side, depending on the
    // alignment. y = 0 is the text's upper edge.
    Vector2 pen{0};
    // Set by a <color> tag; replaces the label's colour.
    std::optional<Color> color;
};

struct TextLayout {
    std::vector<PlacedLetter> letters;
    Vector2 size{0};
    int lines = 0;
};

// Wraps lines that are longer than `width`, if possible between two words. A word that is longer than a line is broken
// anywhere.
TextLayout LayOutText(std::string_view text, const TextFormat& format,
                      float width = std::numeric_limits<float>::infinity());
