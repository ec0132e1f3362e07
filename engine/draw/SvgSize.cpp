#include "engine/draw/SvgSize.h"

#include <cstdlib>
#include <string>

// The text of an attribute of the opening tag, or nothing.
static std::string Attribute(std::string_view tag, std::string_view name) {
    for (size_t at = tag.find(name); at != tag.npos; at = tag.find(name, at + 1)) {
        const size_t end = at + name.size();
        if (!isspace(static_cast<unsigned char>(tag[at - 1])) || end + 1 >= tag.size() || tag[end] != '=') continue;
        const size_t close = tag.find(tag[end + 1], end + 2);
        if (close != tag.npos) return std::string(tag.substr(end + 2, close - end - 2));
    }
    return {};
}

Vector2 SvgSize(std::string_view text) {
    const size_t start = text.find("<svg");
    if (start == text.npos) return {0, 0};
    const std::string_view tag = text.substr(start, text.find('>', start) - start);
    Vector2 size{std::strtof(Attribute(tag, "width").c_str(), nullptr),
                 std::strtof(Attribute(tag, "height").c_str(), nullptr)};
    if (size.x > 0 && size.y > 0) return size;

    const std::string box = Attribute(tag, "viewBox");
    char* rest = const_cast<char*>(box.c_str());
    for (int i = 0; i < 4; i++) {
        while (*rest == ',' || *rest == ' ') rest++;
        const float number = std::strtof(rest, &rest);
        if (i >= 2) size[i - 2] = number;
    }
    return size.x > 0 && size.y > 0 ? size : Vector2{0, 0};
}
