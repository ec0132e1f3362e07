// A typeface: how wide its letters are and what they look like at a given height. Widths are the same at every height,
// so a text is laid out alike in every window and without one. Letters that the typeface lacks, such as Cyrillic ones,
// come from a fallback.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/Values.h"

// One letter as a picture: how much of each pixel it covers, rows from above. `corner` is the upper left corner of the
// picture as seen from the pen on the baseline, y up, in pixels.
struct LetterPicture {
    int width = 0, height = 0;
    Vector2 corner{0};
    std::vector<uint8_t> coverage;
};

class Font {
public:
    // By the name of its file in fonts/. Who asks for one that isn't there gets the house font.
    static std::shared_ptr<Font> Find(std::string_view name = HOUSE_FONT);
    static constexpr std::string_view HOUSE_FONT = "Fredoka";

    static constexpr std::string_view FOLDER = "fonts";
    static std::shared_ptr<Font> FromFile(const std::string& path);
    // None when the file is missing or holds no font.
    static std::shared_ptr<Font> Open(const std::string& file);
    ~Font();

    // All lengths are parts of the letter height: a letter of height 40 is 40 * Width() wide.
    float Width(char32_t letter) const;
    float Ascent() const;
    float Descent() const;
    float LineHeight() const;

    // `outline` is the part of the letter height by which the letter is thickened all around.
    LetterPicture Draw(char32_t letter, int height, float outline = 0) const;

private:
    struct Face;
    explicit Font(std::unique_ptr<Face> face);

    std::unique_ptr<Face> face;
};
