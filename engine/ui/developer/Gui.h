// Buttons and labels for developers that need no content files. Call the functions from `OnUpdate` in every frame in
// which they should be visible:
//
//     if (Gui::Button({10, 10, 200, 90}, "Reload scene")) Scene::Reload();
//
// Rectangles are in pixels from the UPPER left corner of the window. The buttons are in front of everything else, and
// the game doesn't receive their touches. Scripts (see Script.h) tap them by their text. Frames without any button or
// label cost nothing.
#pragma once

#include <string_view>

#include "engine/system/Values.h"

struct GuiStyle {
    float fontSize = 20;
    bool bold = false;
    Color color = WHITE;  // colour of the text
};

class Gui {
public:
    // Returns true in the frame in which it was tapped. The text is centred, wrapped, and cut off at the edges.
    static bool Button(const Rect& area, std::string_view text, const GuiStyle& style = {});
    // The text begins in the upper left corner and is wrapped.
    static void Label(const Rect& area, std::string_view text, const GuiStyle& style = {});
    static float HeightOf(std::string_view text, float width, const GuiStyle& style = {});

    // Called by the frame loop after all updates.
    static void EndFrame();
};
