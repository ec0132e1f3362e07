// How a web page is framed, and what it may do.
#pragma once

namespace Harbleck::IABrowser {

enum class CloseButtonAnchor { TopLeft, BottomLeft, TopRight, BottomRight };

struct DisplayOptions {
    bool navigation_enabled = false;  // whether links lead to other pages
    bool input_html_tags_enabled = false;

    // In pixels, from the corner inwards.
    bool subview_close_button_enabled = false;
    int subview_close_button_offset_x = 0, subview_close_button_offset_y = 0;
    int subview_close_button_width = 0, subview_close_button_height = 0;
    CloseButtonAnchor subview_close_button_anchor = CloseButtonAnchor::TopLeft;
    bool subview_stop_media_on_hide = false;

    bool fullscreen_header_enabled = false;
    bool fullscreen_close_button_enabled = false;
    bool fullscreen_safe_area_enabled = false;

    bool operator==(const DisplayOptions&) const = default;

    // With a header, inside the safe area, and with links as the configuration allows at this moment.
    static DisplayOptions GetDefaultOptions();
};

}  // namespace Harbleck::IABrowser
