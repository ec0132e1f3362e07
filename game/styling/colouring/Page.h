// A page of the colouring book is one SVG picture, drawn as content/README.md tells. Here it is cut into the pieces
// that are coloured one by one.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Texture.h"

namespace Coloring {

struct PagePiece {
    std::string name;                  // empty for what keeps its own colours, such as eyes
    std::shared_ptr<Texture> texture;  // no larger than the piece needs
    Vector2 middle{0};                 // in pixels from the middle of the page
};

// From back to front, for a page of so many pixels. Throws a ContentError where the text is no such page.
std::vector<PagePiece> CutPage(std::string_view svg, Vector2 pixels);

}  // namespace Coloring
