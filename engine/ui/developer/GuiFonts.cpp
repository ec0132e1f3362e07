#include "engine/ui/developer/GuiFonts.h"

#include "engine/draw/text/Font.h"
#include "engine/scene/Assets.h"

// The font sizes that are drawn. Other sizes are scaled down from the next larger one.
static constexpr float DRAWN_SIZES[] = {20, 48};

GuiFonts::GuiFonts(ImFontAtlas& atlas) {
    for (const bool bold : {false, true}) {
        const std::string name = std::string(Font::HOUSE_FONT) + (bold ? "Bold" : "");
        const std::string file = Assets::Folder() + "/" + std::string(Font::FOLDER) + "/" + name + ".ttf";
        const auto font = Font::Find(name);
        // Load the font in each size. ImGui expects the height of a whole line, so multiply the size by ascent plus
        // descent.
        for (const float size : DRAWN_SIZES)
            cuts.push_back(
                {bold, size, atlas.AddFontFromFileTTF(file.c_str(), size * (font->Ascent() + font->Descent()))});
    }
    unsigned char* coverage = nullptr;
    int width = 0, height = 0;
    atlas.GetTexDataAsAlpha8(&coverage, &width, &height);
    std::vector<Pixel> pixels(size_t(width) * height);
    for (size_t i = 0; i < pixels.size(); i++) pixels[i].a = coverage[i];
    // The texture is upside down, as ImGui's texture coordinates expect.
    sheet = std::make_unique<Texture>(width, height);
    sheet->SetPixels(pixels);
}

GuiFonts::Face GuiFonts::Of(const GuiStyle& style) const {
    const Cut* best = nullptr;
    for (const Cut& cut : cuts)
        if (cut.bold == style.bold && (!best || best->size < style.fontSize)) best = &cut;
    return {best->font, best->font->FontSize * style.fontSize / best->size};
}
