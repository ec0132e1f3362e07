// Splits a page of the colouring book into the pieces that are painted separately. A page is an SVG file;
// content/README.md describes its structure.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Texture.h"

namespace Coloring {

struct PagePiece {
    std::string name;                  // empty for pieces that keep their own colours, such as eyes
    std::shared_ptr<Texture> texture;  // as small as the piece allows
    Vector2 middle{0};                 // in pixels, relative to the centre of the page
};

// Returns the pieces from back to front, for a page of this size. Throws a `ContentError` if the text isn't such a
// page.
std::vector<PagePiece> CutPage(std::string_view svg, Vector2 pixels);

}  // namespace Coloring
