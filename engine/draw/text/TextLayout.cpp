/*
 * Turns a tagged UTF-8 text into letter positions, in two passes. First `ReadPieces` resolves the
 * tags and decodes the letters into a flat list with widths and colours; then `LayOutText` cuts
 * this list into lines with `EndOfLine` and places the letters line by line. Tags are gone before
 * the wrapping starts, so they take no room. Nothing is kept between calls.
 */
#include "engine/draw/text/TextLayout.h"

#include <unicode/utf8.h>

#include <algorithm>
#include <charconv>

namespace {

// Some texts of the game contain the malformed tag `<mspace=mspace=5em>`. A letter distance of 5 letter heights would
// be far too wide, so such texts use this distance instead.
constexpr float USUAL_SPACING = 0.7f;

struct Tag {
    std::string_view name, value;
    bool closes = false;
    size_t length = 0;
};

bool IsPlainLetter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

// Reads "<name>", "<name=value>" or "</name>". Anything else that begins with "<" is plain text.
std::optional<Tag> ReadTag(std::string_view text) {
    const size_t end = text.find('>');
    if (text.front() != '<' || end == text.npos) return {};
    Tag tag;
    tag.length = end + 1;
    std::string_view inside = text.substr(1, end - 1);
    tag.closes = inside.starts_with('/');
    if (tag.closes) inside.remove_prefix(1);
    const size_t equals = inside.find('=');
    tag.name = inside.substr(0, equals);
    if (equals != inside.npos) tag.value = inside.substr(equals + 1);
    // Only names made of ASCII letters count, so `<3>` stays visible, while an unknown name such
    // as `<b>` is still a tag and vanishes from the text.
    if (tag.name.empty() || !std::all_of(tag.name.begin(), tag.name.end(), IsPlainLetter)) return {};
    if (tag.value.find('<') != tag.value.npos) return {};
    return tag;
}

std::optional<Color> ReadColor(std::string_view text) {
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return {};
    unsigned number = 0;
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), number, 16);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    // Six digits carry no alpha, so full opacity is appended: `#FF8000` becomes 0xFF8000FF.
    if (text.size() == 7) number = number << 8 | 0xFF;
    return Color::FromBytes(number >> 24, number >> 16 & 0xFF, number >> 8 & 0xFF, number & 0xFF);
}

std::optional<float> ReadSpacing(std::string_view text) {
    if (text.starts_with("mspace=")) return USUAL_SPACING;
    float spacing = 0;
    // `from_chars` stops at the first character that doesn't belong to the number, so `0.6em`
    // gives 0.6.
    if (std::from_chars(text.data(), text.data() + text.size(), spacing).ec != std::errc() || spacing <= 0) return {};
    return spacing;
}

// A letter that isn't yet placed in a line.
struct Piece {
    char32_t letter;
    float width;
    float inset;
    std::optional<Color> color;
};

std::vector<Piece> ReadPieces(std::string_view text, const TextFormat& format) {
    std::vector<Piece> pieces;
    // The bottom entry stands for the label's own colour and is never popped, so a surplus closing
    // tag changes nothing and `back` stays valid.
    std::vector<std::optional<Color>> colors{std::nullopt};
    std::optional<float> spacing;
    for (size_t at = 0; at < text.size();) {
        const auto tag = format.tags ? ReadTag(text.substr(at)) : std::nullopt;
        if (tag) {
            at += tag->length;
            if (tag->name == "mspace") spacing = tag->closes ? std::nullopt : ReadSpacing(tag->value);
            // An unreadable colour is pushed too, as no colour, so that its closing tag removes
            // this entry and not an outer one.
            if (tag->name == "color" && !tag->closes) colors.push_back(ReadColor(tag->value));
            if (tag->name == "color" && tag->closes && colors.size() > 1) colors.pop_back();
            continue;
        }
        char32_t letter = 0;
        U8_NEXT_OR_FFFD(text.data(), at, text.size(), letter);
        if (letter == '\r') continue;
        const float own = letter == '\n' ? 0 : format.font->Width(letter) * format.size;
        const float width = spacing && letter != '\n' ? *spacing * format.size : own;
        // With a fixed spacing the letter is centred in its cell: size 36, spacing 0.5 and an own
        // width of 10 give a width of 18 and an inset of 4.
        pieces.push_back({letter, width, (width - own) / 2, colors.back()});
    }
    return pieces;
}

// Finds where the line that begins with piece `first` must break. Returns the index of the next line's first piece.
size_t EndOfLine(const std::vector<Piece>& pieces, size_t first, float width) {
    float used = -0.01f;  // a small tolerance, so that a text always fits into its own measured width
    // While this equals `first`, no word has ended and a break falls inside the word. With letters
    // 10 wide and a width of 30, `ab cd` breaks before `c` and `abcd` before `d`.
    size_t afterWord = first;
    for (size_t i = first; i < pieces.size(); i++) {
        if (pieces[i].letter == '\n') return i + 1;
        // Spaces add width but never cause a break. A line takes at least one piece, however
        // narrow `width` is; otherwise the loop in `LayOutText` would not advance.
        used += pieces[i].width;
        if (pieces[i].letter == ' ')
            afterWord = i + 1;
        else if (used > width && i > first)
            return afterWord > first ? afterWord : i;
    }
    return pieces.size();
}

}  // namespace

TextLayout LayOutText(std::string_view text, const TextFormat& format, float width) {
    TextLayout layout;
    if (!format.font || text.empty()) return layout;
    const std::vector<Piece> pieces = ReadPieces(text, format);
    if (pieces.empty()) return layout;

    const float lineHeight = format.font->LineHeight() * format.size * format.lineSpacing;
    const float letterBox = (format.font->Ascent() + format.font->Descent()) * format.size;
    layout.letters.reserve(pieces.size());
    for (size_t first = 0, end = 0; first < pieces.size(); first = end) {
        end = EndOfLine(pieces, first, width);
        size_t visibleEnd = end;
        // Spaces and the line feed at the end don't count, so that they can't shift centred or
        // right-aligned lines. An empty line ends with `visibleEnd == first` but still adds to
        // `lines`.
        while (visibleEnd > first && (pieces[visibleEnd - 1].letter == ' ' || pieces[visibleEnd - 1].letter == '\n'))
            visibleEnd--;
        float lineWidth = 0;
        for (size_t i = first; i < visibleEnd; i++) lineWidth += pieces[i].width;

        const float baseline = -(format.font->Ascent() * format.size + lineHeight * float(layout.lines));
        float x = -lineWidth * float(format.align) / 2;
        for (size_t i = first; i < visibleEnd; i++) {
            if (pieces[i].letter != ' ')
                layout.letters.push_back({pieces[i].letter, {x + pieces[i].inset, baseline}, pieces[i].color});
            x += pieces[i].width;
        }
        layout.size.x = std::max(layout.size.x, lineWidth);
        layout.lines++;
    }
    layout.size.y = letterBox + lineHeight * float(layout.lines - 1);
    return layout;
}
