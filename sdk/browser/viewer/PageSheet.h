// A web page as it has been laid out: boxes, pictures and words, from back to front. The sheet is as large as the whole
// page and scrolls in its parent; only what can be seen there is painted.
#pragma once

#include <variant>

#include "engine/draw/text/Font.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"

namespace Harbleck::IABrowser {

struct PageMark {
    struct Box {
        float radius = 0;
        float frame = 0;  // 0: filled; else only so much of it along its edge
    };
    struct Word {
        std::u32string letters;
        std::shared_ptr<const Font> font;
        float size = 0, ascent = 0;
        bool slanted = false;
    };
    using Picture = std::shared_ptr<Artwork>;

    Rect area;  // in the page's pixels, from its upper left corner; so y is negative
    Color color;
    std::variant<Box, Word, Picture> what;
    std::optional<Rect> clip = {};
};

class PageSheet : public Graphic, public IPointerClickHandler {
public:
    // Units of the canvas to a pixel of the page: the window is as wide as a tablet's browser, whatever its size.
    static constexpr float ZOOM = 2;

    Needed<SceneObject> bar;  // shown where the page is longer than its window
    AUTHORED(Graphic, bar)

    // In the page's pixels, as all that follows.
    Vector2 SeenSize() const;
    void Show(std::vector<PageMark> marks, Vector2 size);
    void ScrollTo(float down);
    const std::vector<PageMark>& Marks() const { return marks; }
    Event<Vector2> OnTapped;  // y counts downwards

    void Paint(Painter& painter) const override;
    void OnPointerClick(const PointerEvent& event) override;

private:
    std::vector<PageMark> marks;
};

}  // namespace Harbleck::IABrowser
