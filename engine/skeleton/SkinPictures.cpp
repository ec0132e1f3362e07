/*
 * Reads each SVG text through a cache, replaces its colours in a copy, and uses the result as the
 * key of a second cache, so that skins whose colours give the same text share one picture.
 */
#include "engine/skeleton/SkinPictures.h"

#include "engine/draw/SvgSize.h"
#include "engine/scene/Assets.h"

std::string UpperCase(std::string text) {
    for (char& letter : text)
        if (letter >= 'a' && letter <= 'z') letter -= 'a' - 'A';
    return text;
}

std::shared_ptr<Artwork> SkinPictures::Load(const std::string& name, const std::map<std::string, std::string>& colors) {
    std::string text = TextOf(name);
    // The search continues behind the "#" of a replacement, so two colours can be swapped without
    // being changed back.
    for (size_t at = text.find('#'); at != text.npos; at = text.find('#', at + 1)) {
        const auto other = colors.find(UpperCase(text.substr(at, 7)));
        if (other != colors.end()) text.replace(at, 7, other->second);
    }
    auto& picture = pictures[text];
    if (!picture) picture = Artwork::FromSvg(text);
    if (!picture) reader.Fault(folder + name + ".svg isn't an SVG image");
    return picture;
}

Rect SkinPictures::OnSheet(const std::string& name) {
    float box[4];
    if (!ReadSvgNumbers(TextOf(name), "viewBox", box))
        reader.Fault(folder + name + ".svg needs a viewBox with its position on the sheet");
    const auto [x, y, width, height] = box;
    // SVG's y points downwards: with y = 10 and height 30, the lower edge is at -40.
    return {x, -y - height, width, height};
}

const std::string& SkinPictures::TextOf(const std::string& name) {
    std::string& text = texts[name];
    if (text.empty()) text = Assets::ReadText(folder + name + ".svg");
    return text;
}
