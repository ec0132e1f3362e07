#include "engine/ui/developer/GuiFonts.h"

#include "engine/draw/text/Font.h"
#include "engine/scene/Assets.h"

// The font sizes that are drawn. Other sizes are scaled down from the next larger one.
static constexpr float DRAWN_SIZES[] = {20, 48};

GuiFonts::GuiFonts(ImFontAtlas& atlas) {
    for (const bool bold : {false, true}) {
        const std::string name = std::string(Font::HOUSE_FONT) + (bold ? "Bold" : "");
        const std::string file = Assets::Folder() + "/" + std::string(Font::FOLDER) + "/" + name + ".ttf";
        // For ImGui, the font size is the height from the top of the highest to the bottom of the lowest letter. For
        // labels, it is the letter height, so convert between the two.
        const auto font = Font::Find(name);
        for (const float size : DRAWN_SIZES)
            cuts.push_back(
                {bold, size, atlas.AddFontFromFileTTF(file.c_str(), size * (font->Ascent() + font->Descent()))});
    }
    unsigned char* coverage = nullptr;
    int width = 0, height = 0;
    atlas.GetTexDataAsAlpha8(&coverage, &width, &height);
    std::vector<Pixel> pixels(size_t(width) * height);
    for (size_t i = 0; i < pixels.size(); i++) pixels[i].a = coverage[i];
    // Flipped vertically, like ImGui's texture coordinates.
    sheet = std::make_unique<Texture>(width, height);
    sheet->SetPixels(pixels);
}

GuiFonts::Face GuiFonts::Of(const GuiStyle& style) const {
    const Cut* best = nullptr;
    for (const Cut& cut : cuts)
        if (cut.bold == style.bold && (!best || best->size < style.fontSize)) best = &cut;
    return {best->font, best->font->FontSize * style.fontSize / best->size};
}
