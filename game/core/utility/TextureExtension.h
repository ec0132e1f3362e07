// Flood fill, as used in the colouring screen.
#pragma once

#include "engine/draw/Texture.h"

class TextureExtension {
public:
    // Fills the connected area that has the same colour as the pixel (x, y).
    static void FloodFillArea(Texture& texture, int x, int y, const Color& fillColor);
    // Fills the connected area around (x, y) up to its border in `borderColor`, whatever colours the area contains.
    static void FloodFillBorder(Texture& texture, int x, int y, const Color& fillColor, const Color& borderColor);
};
