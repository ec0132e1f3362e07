// Implements the callbacks for text and drawing that the layout library litehtml needs. It measures text in the game's
// fonts. Instead of drawing, it records a list of what to draw, so that scrolling doesn't process the whole page each
// time.
#pragma once

#include <litehtml/litehtml.h>

#include "sdk/browser/viewer/PageSheet.h"

namespace Harbleck::IABrowser {

class PageRecorder : public litehtml::document_container {
public:
    std::vector<PageMark> Record(litehtml::document& document, Vector2 size);

protected:
    using Handle = litehtml::uint_ptr;
    virtual ~PageRecorder() = default;

    // Returns the image at this link, or null if it isn't loaded.
    virtual std::shared_ptr<Artwork> FindPicture(const char* link, const char* base) = 0;

private:
    Handle create_font(const char*, int size, int weight, litehtml::font_style style, unsigned decoration,
                       litehtml::font_metrics* metrics) override;
    void delete_font(Handle) override {}
    int text_width(const char* text, Handle font) override;
    void transform_text(std::string& text, litehtml::text_transform how) override;
    int pt_to_px(int points) const override { return points * 4 / 3; }
    int get_default_font_size() const override { return 16; }
    const char* get_default_font_name() const override { return "sans-serif"; }

    void load_image(const char* link, const char* base, bool) override { FindPicture(link, base); }
    void get_image_size(const char* link, const char* base, litehtml::size& size) override;

    void draw_text(Handle, const char* text, Handle font, litehtml::web_color color,
                   const litehtml::position& place) override;
    void draw_list_marker(Handle, const litehtml::list_marker& marker) override;
    void draw_background(Handle, const litehtml::background_paint& background) override;
    void draw_borders(Handle, const litehtml::borders& borders, const litehtml::position& place, bool) override;
    void set_clip(const litehtml::position& place, const litehtml::border_radiuses&, bool, bool) override;
    void del_clip() override;

    void Add(PageMark mark);

    struct Style {
        PageMark::Word word;  // template for the words in this style
        unsigned decoration;
        int height;
    };
    std::vector<Style> styles;  // the fonts of the page; a font's handle is its index in this list plus 1
    std::vector<Rect> clips;
    std::vector<PageMark> marks;
};

}  // namespace Harbleck::IABrowser
