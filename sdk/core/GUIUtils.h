// Debug texts with an outline, so that they are readable on any background.
#pragma once

#include "engine/ui/developer/Gui.h"

namespace Harbleck {

struct GUIStyles {
    static constexpr GuiStyle LABEL_BOLD_24{.fontSize = 24, .bold = true};
};

struct GUIUtils {
    static void OutlinedLabel(const Rect& area, std::string_view text, const GuiStyle& style, Color outlineColor) {
        GuiStyle outline = style;
        outline.color = outlineColor;
        for (const Vector2 by : {Vector2(-1, 0), Vector2(1, 0), Vector2(0, 1), Vector2(0, -1)})
            Gui::Label({area.x + by.x, area.y + by.y, area.width, area.height}, text, outline);
        Gui::Label(area, text, style);
    }
};

}  // namespace Harbleck
