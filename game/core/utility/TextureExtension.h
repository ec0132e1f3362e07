// Pours colour into a picture, as children do in the colouring screen.
#pragma once

#include "engine/draw/Texture.h"

class TextureExtension {
public:
    // All that hangs together with the point and has its colour.
    static void FloodFillArea(Texture& texture, int x, int y, const Color& fillColor);
    // All that hangs together with the point, as far as the border, whatever its colours are.
    static void FloodFillBorder(Texture& texture, int x, int y, const Color& fillColor, const Color& borderColor);
};
