// A web page after its layout: boxes, images and words in the order in which they are drawn. The sheet has the size of
// the whole page and scrolls inside its parent. Only the visible part is drawn.
#pragma once

#include <variant>

#include "engine/draw/text/Font.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"

namespace Harbleck::IABrowser {

struct PageMark {
    struct Box {
        float radius = 0;
        float frame = 0;  // 0: a filled box; otherwise the width of its border
    };
    struct Word {
        std::u32string letters;
        std::shared_ptr<const Font> font;
        float size = 0, ascent = 0;
        bool slanted = false;
    };
    using Picture = std::shared_ptr<Artwork>;

    Rect area;  // in pixels from the page's upper left corner, with negative y below it
    Color color;
    std::variant<Box, Word, Picture> what;
    std::optional<Rect> clip = {};
};

class PageSheet : public Graphic, public IPointerClickHandler {
public:
    // Canvas units per pixel of the web page. With this value, the page is as wide as in a tablet's browser.
    static constexpr float ZOOM = 2;

    Needed<SceneObject> bar;  // the scroll bar; shown if the page is higher than the window
    AUTHORED(Graphic, bar)

    // The size of the visible part. All sizes and positions in this class are in the page's pixels.
    Vector2 SeenSize() const;
    void Show(std::vector<PageMark> marks, Vector2 size);
    void ScrollTo(float down);
    const std::vector<PageMark>& Marks() const { return marks; }
    Event<Vector2> OnTapped;  // the position on the page, with y pointing downwards

    void Paint(Painter& painter) const override;
    void OnPointerClick(const PointerEvent& event) override;

private:
    std::vector<PageMark> marks;
};

}  // namespace Harbleck::IABrowser
