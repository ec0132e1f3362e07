// The game's font for Dear ImGui: regular and bold, in a few sizes, on one texture.
#pragma once

#include <imgui.h>

#include <memory>
#include <vector>

#include "engine/draw/Texture.h"
#include "engine/ui/developer/Gui.h"

class GuiFonts {
public:
    // A font size and weight, for measuring and drawing.
    struct Face {
        const ImFont* font;
        float lineHeight;
    };

    explicit GuiFonts(ImFontAtlas& atlas);

    Face Of(const GuiStyle& style) const;
    const Texture& Sheet() const { return *sheet; }

private:
    struct Cut {
        bool bold;
        float size;
        const ImFont* font;
    };

    std::vector<Cut> cuts;
    std::unique_ptr<Texture> sheet;
};
