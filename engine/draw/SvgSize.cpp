/*
 * Works on SVG source as plain text, with small searches instead of an XML parser. `Attribute`
 * finds a value in the <svg> tag, `ReadSvgNumbers` turns it into floats, and `SvgSize` and
 * `BandOfSvg` build on that. `CheckSvgTags` is independent of them and walks through all tags with
 * a stack of open names.
 */
#include "engine/draw/SvgSize.h"

#include <charconv>
#include <cstring>
#include <string>
#include <vector>

#include "engine/system/Fields.h"

static std::string Attribute(std::string_view text, std::string_view name) {
    const size_t start = text.find("<svg");
    if (start == text.npos) return {};
    const std::string_view tag = text.substr(start, text.find('>', start) - start);
    for (size_t at = tag.find(name); at != tag.npos; at = tag.find(name, at + 1)) {
        const size_t end = at + name.size();
        // A match counts only after white space and directly before "=", so searching for `width`
        // doesn't stop at `stroke-width`. `at - 1` is valid because the tag begins with "<svg".
        if (!isspace(static_cast<unsigned char>(tag[at - 1])) || end + 1 >= tag.size() || tag[end] != '=') continue;
        const size_t close = tag.find(tag[end + 1], end + 2);
        if (close != tag.npos) return std::string(tag.substr(end + 2, close - end - 2));
    }
    return {};
}

bool ReadSvgNumbers(std::string_view text, std::string_view attribute, std::span<float> numbers) {
    const std::string value = Attribute(text, attribute);
    const char *rest = value.data(), *end = rest + value.size();
    // Separators and "+" are skipped first, since `from_chars` accepts neither. Text after the
    // last number is ignored: "120px" gives 120. On failure, the numbers read so far stay in the
    // span.
    for (float& number : numbers) {
        while (rest != end && std::strchr(", \t\r\n+", *rest)) rest++;
        const auto read = std::from_chars(rest, end, number);
        if (read.ec != std::errc()) return false;
        rest = read.ptr;
    }
    return true;
}

Vector2 SvgSize(std::string_view text) {
    float size[2], box[4];
    if (ReadSvgNumbers(text, "width", {&size[0], 1}) && ReadSvgNumbers(text, "height", {&size[1], 1}))
        return {size[0], size[1]};
    if (ReadSvgNumbers(text, "viewBox", box)) return {box[2], box[3]};
    return {0, 0};
}

// Appends another `viewBox` that shows only the wanted rows. If an attribute occurs twice, the SVG library uses the
// second one.
std::string BandOfSvg(std::string text, glm::ivec2 pixels, int firstRow, int rows) {
    const Vector2 size = SvgSize(text);
    float box[4] = {0, 0, size.x, size.y};
    // If there is no `viewBox`, `box` keeps the authored size set above.
    ReadSvgNumbers(text, "viewBox", box);
    // The height of one pixel row in `viewBox` units. For a box 100 high and an image of 200 rows
    // it is 0.5, so 50 rows from row 100 on become y = 50 and height 25.
    const float row = box[3] / float(pixels.y);
    std::string added = R"( preserveAspectRatio="none" width=")" + std::to_string(pixels.x) + R"(" height=")" +
                        std::to_string(rows) + R"(" viewBox=")";
    for (const float number : {box[0], box[1] + row * float(firstRow), box[2], row * float(rows)}) {
        char digits[64];
        added.append(digits, std::to_chars(digits, std::end(digits), number, std::chars_format::fixed, 6).ptr) += ' ';
    }
    // Each number was followed by a space; the last space becomes the closing quote.
    added.back() = '"';
    const size_t end = text.find('>', text.find("<svg"));
    // In a self-closing tag the text must go before the "/".
    return end == text.npos ? text : text.insert(end - (text[end - 1] == '/'), added);
}

// The end of the tag that begins at `at`. Skips ">" inside attributes. Returns `npos` if the tag isn't closed.
static size_t EndOfTag(std::string_view text, size_t at) {
    // Comments may contain quotes and ">", so only "-->" ends them; `close + 2` is the position of
    // its ">".
    if (text.substr(at).starts_with("<!--")) {
        const size_t close = text.find("-->", at);
        return close == text.npos ? close : close + 2;
    }
    char quote = 0;
    for (; at < text.size(); at++) {
        const char letter = text[at];
        if (!quote && letter == '>') return at;
        if (quote ? letter == quote : letter == '"' || letter == '\'') quote = quote ? 0 : letter;
    }
    return text.npos;
}

void CheckSvgTags(std::string_view text, const std::string& file) {
    const auto fail = [&](const std::string& problem) { throw ContentError(file + ": " + problem); };
    std::vector<std::string> open;
    for (size_t at = text.find('<'), end; at != text.npos; at = text.find('<', end)) {
        const std::string_view rest = text.substr(at + 1);
        // The search starts at 1 so that the slash of an end tag stays in the name: "</g>" gives
        // "/g".
        const std::string name(rest.substr(0, rest.find_first_of(" \t\r\n/>", 1)));
        end = EndOfTag(text, at);
        if (end == text.npos) fail("<" + name + "> is cut off");
        // Comments, declarations and processing instructions have no end tag, so they don't go on
        // the stack.
        if (name[0] == '!' || name[0] == '?') continue;
        if (name[0] == '/') {
            if (open.empty()) fail("<" + name + "> closes nothing");
            if (name.substr(1) != open.back()) fail("<" + open.back() + "> is closed by <" + name + ">");
            open.pop_back();
        } else if (text[end - 1] != '/') {
            open.push_back(name);
        }
    }
    if (!open.empty()) fail("<" + open.back() + "> is not closed");
}
