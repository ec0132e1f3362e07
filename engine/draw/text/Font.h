// A font: the widths of its letters and their bitmaps at a given height. Widths are proportional to the height, so a
// text has the same layout at every resolution. Letters that the font lacks, such as Cyrillic ones, come from a
// fallback font.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/Values.h"

// The bitmap of one letter: the coverage of each pixel, top row first. `corner` is the bitmap's upper left corner in
// pixels, relative to the pen position on the baseline; y points up.
struct LetterPicture {
    int width = 0, height = 0;
    Vector2 corner{0};
    std::vector<uint8_t> coverage;
};

class Font {
public:
    // Finds a font by the name of its file in `fonts/`. Returns the default font if it doesn't exist.
    static std::shared_ptr<Font> Find(std::string_view name = HOUSE_FONT);
    static constexpr std::string_view HOUSE_FONT = "Fredoka";

    static constexpr std::string_view FOLDER = "fonts";
    static std::shared_ptr<Font> FromFile(const std::string& path);
    // Null if the file is missing or isn't a font.
    static std::shared_ptr<Font> Open(const std::string& file);
    ~Font();

    // All lengths are relative to the letter height: at height 40, a letter is 40 * Width() wide.
    float Width(char32_t letter) const;
    float Ascent() const;
    float Descent() const;
    float LineHeight() const;

    // `outline` is the thickness of the outline relative to the letter height.
    LetterPicture Draw(char32_t letter, int height, float outline = 0) const;

private:
    struct Face;
    explicit Font(std::unique_ptr<Face> face);

    std::unique_ptr<Face> face;
};
