// Splits a page of the colouring book into the pieces that are painted separately. A page is an SVG file;
// content/README.md describes its structure.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Texture.h"

namespace Coloring {

struct PagePiece {
    std::string name;                  // empty for pieces that can't be painted, such as eyes
    std::shared_ptr<Texture> texture;  // image of this piece alone, not of the whole page
    Vector2 middle{0};                 // centre of this piece, in pixels from the centre of the page
};

// Returns the pieces of a page from back to front. `pixels` is the size of the whole page. Throws a `ContentError` if
// the SVG text has no viewBox or no groups for the pieces.
std::vector<PagePiece> CutPage(std::string_view svg, Vector2 pixels);

}  // namespace Coloring
