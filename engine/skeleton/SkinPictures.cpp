#include "engine/skeleton/SkinPictures.h"

#include <cstdio>

#include "engine/scene/Assets.h"

std::string UpperCase(std::string text) {
    for (char& letter : text)
        if (letter >= 'a' && letter <= 'z') letter -= 'a' - 'A';
    return text;
}

std::shared_ptr<Artwork> SkinPictures::Load(const std::string& name, const std::map<std::string, std::string>& colors) {
    std::string text = TextOf(name);
    for (size_t at = text.find('#'); at != text.npos; at = text.find('#', at + 1)) {
        const auto other = colors.find(UpperCase(text.substr(at, 7)));
        if (other != colors.end()) text.replace(at, 7, other->second);
    }
    auto& picture = pictures[text];
    if (!picture) picture = Artwork::FromSvg(text);
    if (!picture) reader.Fault(folder + name + ".svg is no picture");
    return picture;
}

Rect SkinPictures::OnSheet(const std::string& name) {
    const std::string& text = TextOf(name);
    const size_t at = text.find("viewBox=");
    float x, y, width, height;
    if (at == text.npos ||
        std::sscanf(text.c_str() + at + 9, "%f%*[ ,]%f%*[ ,]%f%*[ ,]%f", &x, &y, &width, &height) != 4)
        reader.Fault(folder + name + ".svg needs a viewBox that tells where it lies on the sheet");
    return {x, -y - height, width, height};
}

const std::string& SkinPictures::TextOf(const std::string& name) {
    std::string& text = texts[name];
    if (text.empty()) text = Assets::ReadText(folder + name + ".svg");
    return text;
}
