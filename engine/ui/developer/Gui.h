// Buttons and labels for developers, which need no content: whoever wants one asks for it in every frame, from its
// update, and it is there for that frame, over everything else.
//
//     if (Gui::Button({10, 10, 200, 90}, "Reload scene")) Scene::Reload();
//
// Areas are pixels from the UPPER left corner of the window. A button keeps its finger from the game, and a visit taps
// it by its text. A frame in which nobody asks for anything costs nothing.
#pragma once

#include <string_view>

#include "engine/system/Values.h"

struct GuiStyle {
    float fontSize = 20;
    bool bold = false;
    Color color = WHITE;  // of the letters
};

class Gui {
public:
    // True in the frame in which it was tapped. The text is wrapped, centred, and cut off at the edges.
    static bool Button(const Rect& area, std::string_view text, const GuiStyle& style = {});
    // Begins in the upper left corner of the area, and is wrapped at its width.
    static void Label(const Rect& area, std::string_view text, const GuiStyle& style = {});
    static float HeightOf(std::string_view text, float width, const GuiStyle& style = {});

    // For the frame loop, after all updates.
    static void EndFrame();
};
