// Flood fill, as used in the colouring screen.
#pragma once

#include "engine/draw/Texture.h"

class TextureExtension {
public:
    // Fills the connected area that has the same colour as the point.
    static void FloodFillArea(Texture& texture, int x, int y, const Color& fillColor);
    // Fills the connected area up to the border colour, whatever colours it contains.
    static void FloodFillBorder(Texture& texture, int x, int y, const Color& fillColor, const Color& borderColor);
};
