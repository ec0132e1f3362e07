// How a web page is displayed, and what it may do.
#pragma once

namespace Harbleck::IABrowser {

enum class CloseButtonAnchor { TopLeft, BottomLeft, TopRight, BottomRight };

struct DisplayOptions {
    bool navigation_enabled = false;  // whether the player can follow links to other pages
    bool input_html_tags_enabled = false;

    // Options for a sub-view, which is a page in a rectangle of the screen. The close button's size, and its distance
    // from the rectangle's edges, are in pixels.
    bool subview_close_button_enabled = false;
    int subview_close_button_offset_x = 0, subview_close_button_offset_y = 0;
    int subview_close_button_width = 0, subview_close_button_height = 0;
    CloseButtonAnchor subview_close_button_anchor = CloseButtonAnchor::TopLeft;
    bool subview_stop_media_on_hide = false;

    bool fullscreen_header_enabled = false;
    bool fullscreen_close_button_enabled = false;
    bool fullscreen_safe_area_enabled = false;

    bool operator==(const DisplayOptions&) const = default;

    // Options for a full-screen page: with a header, and inside the safe area. Links can be followed if the current
    // configuration allows it.
    static DisplayOptions GetDefaultOptions();
};

}  // namespace Harbleck::IABrowser
