// Finds places for rectangles on a square page: they stand side by side on shelves of about their own height. What is
// given back joins the gaps beside it, and an empty shelf the empty ones above and below, so the page never wears out.
#pragma once

#include <glm/vec2.hpp>
#include <map>
#include <optional>

class Shelves {
public:
    explicit Shelves(int side) : side(side) {}

    // Its lower left corner; none if there is no room.
    std::optional<glm::ivec2> Take(glm::ivec2 size);
    void GiveBack(glm::ivec2 corner);

private:
    struct Shelf {
        int height;
        std::map<int, int> widths;  // of what stands on it, by x
    };

    int side;
    std::map<int, Shelf> shelves;  // by y
};
