#include "engine/draw/gpu/Shelves.h"

#include <functional>

// Returns the start of the first free gap of at least the length `wanted`. The keys of `things` are the starts of the
// occupied ranges.
template <class Thing, class LengthOf>
static std::optional<int> FirstGap(const std::map<int, Thing>& things, LengthOf lengthOf, int wanted, int end) {
    int gap = 0;
    for (const auto& [begin, thing] : things) {
        if (begin - gap >= wanted) return gap;
        gap = begin + lengthOf(thing);
    }
    return end - gap >= wanted ? std::optional(gap) : std::nullopt;
}

std::optional<glm::ivec2> Shelves::Take(glm::ivec2 size) {
    const auto putOnShelf = [&](int highest) -> std::optional<glm::ivec2> {
        for (auto& [y, shelf] : shelves) {
            if (shelf.height < size.y || shelf.height > highest) continue;
            const auto x = FirstGap(shelf.widths, std::identity(), size.x, side);
            if (!x) continue;
            shelf.widths[*x] = size.x;
            return glm::ivec2(*x, y);
        }
        return {};
    };
    // Prefer a shelf that is at most a third higher than the rectangle, then a new shelf, then one of up to twice the
    // height.
    if (const auto corner = putOnShelf(size.y + size.y / 3)) return corner;
    const auto y = FirstGap(shelves, std::mem_fn(&Shelf::height), size.y, side);
    if (!y || size.x > side) return putOnShelf(2 * size.y);
    shelves[*y] = {size.y, {{0, size.x}}};
    return glm::ivec2(0, *y);
}

void Shelves::GiveBack(glm::ivec2 corner) {
    Shelf& shelf = shelves.at(corner.y);
    shelf.widths.erase(corner.x);
    if (shelf.widths.empty()) shelves.erase(corner.y);
}
