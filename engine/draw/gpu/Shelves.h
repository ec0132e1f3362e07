// Packs rectangles into a square page: they are placed side by side on shelves of about their own height. Freed space
// is merged with free space next to it, and empty shelves are merged, so the page doesn't become fragmented.
#pragma once

#include <glm/vec2.hpp>
#include <map>
#include <optional>

class Shelves {
public:
    explicit Shelves(int side) : side(side) {}

    // Reserves a place and returns its lower left corner; empty if there is no room.
    std::optional<glm::ivec2> Take(glm::ivec2 size);
    void GiveBack(glm::ivec2 corner);

private:
    struct Shelf {
        int height;
        std::map<int, int> widths;  // widths of the rectangles in this row, by their x
    };

    int side;
    std::map<int, Shelf> shelves;  // rows of rectangles, by the y of their lower edge
};
