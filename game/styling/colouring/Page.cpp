/*
 * Cuts the SVG text of a page into one cropped image per area. The text is scanned for the groups
 * inside the outer group, and each of these is drawn twice: first as a small sketch of the whole
 * page, whose visible pixels give the bounds, then at full size within those bounds. The order of
 * the groups is kept, and groups that show nothing are dropped.
 */
#include "game/styling/colouring/Page.h"

#include <optional>

#include "engine/draw/SvgSize.h"
#include "engine/system/Fields.h"

namespace Coloring {

// To find the bounds of a piece, it is first drawn this many times smaller.
static constexpr int SKETCH_CELL = 8;

// The views point into the SVG text, which has to outlive them.
struct PageGroups {
    std::string_view pen;  // start tag of the outer SVG group, which defines the line style
    std::vector<std::string_view> pieces;
};

static PageGroups FindGroups(std::string_view svg) {
    PageGroups groups;
    int depth = 0;
    size_t begin = 0;
    for (size_t at = svg.find('<'); at != svg.npos; at = svg.find('<', at + 1)) {
        const std::string_view tag = svg.substr(at, svg.find('>', at) + 1 - at);
        // Deeper groups only change the depth, so they stay inside the text of their piece.
        if (tag == "<g>" || tag.starts_with("<g ")) {
            if (++depth == 1) groups.pen = tag;
            if (depth == 2) begin = at;
        } else if (tag == "</g>" && depth-- == 2) {
            groups.pieces.push_back(svg.substr(begin, at + tag.size() - begin));
        }
    }
    return groups;
}

// Finds the id only if it is the group's first attribute. Otherwise the name stays empty, and the
// piece can't be touched.
static std::string IdOf(std::string_view group) {
    constexpr std::string_view OPENING = "<g id=\"";
    if (!group.starts_with(OPENING)) return {};
    group.remove_prefix(OPENING.size());
    return std::string(group.substr(0, group.find('"')));
}

static std::shared_ptr<Texture> DrawView(const std::string& shapes, const Rect& view, Vector2 pixels) {
    const auto text = [](float number) { return std::to_string(number); };
    auto texture = Texture::FromSvg("<svg width=\"" + text(pixels.x) + "\" height=\"" + text(pixels.y) +
                                    "\" viewBox=\"" + text(view.x) + " " + text(view.y) + " " + text(view.width) + " " +
                                    text(view.height) + "\">" + shapes + "</svg>");
    if (!texture) throw ContentError("an area of the colouring page has invalid SVG shapes");
    return texture;
}

// Returns the bounding rectangle of the visible pixels, with a margin of one pixel. As in SVG files, y points down.
static std::optional<Rect> InkedArea(const Texture& sketch) {
    const std::vector<Pixel> pixels = sketch.GetPixels();
    const Vector2 size(sketch.Width(), sketch.Height());
    Vector2 low = size, high(-1);
    for (int i = 0; i < std::ssize(pixels); i++) {
        if (pixels[i].a == 0) continue;
        // Pixel rows start at the bottom. In a sketch 100 wide and 50 high, pixel 205 is in column
        // 5, and its y is 47.
        const Vector2 point(i % sketch.Width(), sketch.Height() - 1 - i / sketch.Width());
        low = glm::min(low, point);
        high = glm::max(high, point);
    }
    if (high.x < 0) return {};
    // The upper bound is exclusive, hence the 2: ink in columns 10 to 20 gives 9 to 22.
    return Rect::Between(glm::max(low - 1.f, 0.f), glm::min(high + 2.f, size));
}

std::vector<PagePiece> CutPage(std::string_view svg, Vector2 pixels) {
    const PageGroups groups = FindGroups(svg);
    float box[4];
    if (groups.pieces.empty() || !ReadSvgNumbers(svg, "viewBox", box))
        throw ContentError("a colouring page needs a viewBox, and one group that contains a group for each area");
    const Rect page{box[0], box[1], box[2], box[3]};
    const Vector2 cells = pixels / float(SKETCH_CELL), cellInView = page.Size() / cells;

    std::vector<PagePiece> pieces;
    for (const std::string_view group : groups.pieces) {
        const std::string shapes = std::string(groups.pen) + std::string(group) + "</g>";
        const std::optional<Rect> inked = InkedArea(*DrawView(shapes, page, cells));
        if (!inked) continue;
        const Rect view = Rect::Between(page.Min() + inked->Min() * cellInView, page.Min() + inked->Max() * cellInView);
        // With 100 by 100 cells, bounds centred on (60, 30) give the middle (80, 160), since y
        // points up in the scene.
        pieces.push_back({.name = IdOf(group),
                          .texture = DrawView(shapes, view, inked->Size() * float(SKETCH_CELL)),
                          .middle = (inked->Center() - cells / 2.f) * Vector2(SKETCH_CELL, -SKETCH_CELL)});
    }
    return pieces;
}

}  // namespace Coloring
