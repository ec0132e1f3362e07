// Where each letter of a text stands: lines, wrapping, alignment and the tags <color=#RRGGBB> and <mspace=0.6em>. Plain
// numbers without any picture, so a text measures the same wherever it is shown.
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
    // The letter height, in the units of whoever shows the text.
    float size = 36;
    TextAlign align = TextAlign::Center;
    float lineSpacing = 1;
    // Off for texts that aren't ours, such as log lines: they are shown to the letter.
    bool tags = true;
};

struct PlacedLetter {
    char32_t letter = 0;
    // The pen on the baseline. x counts from the line that the text is aligned to, y upwards from the upper edge.
    Vector2 pen{0};
    // Set by a tag, in place of the label's own colour.
    std::optional<Color> color;
};

struct TextLayout {
    std::vector<PlacedLetter> letters;
    Vector2 size{0};
    int lines = 0;
};

// Lines longer than `width` are broken between words, and a word that is too long for any line within itself.
TextLayout LayOutText(std::string_view text, const TextFormat& format,
                      float width = std::numeric_limits<float>::infinity());
