// How a web page is framed, and what it may do.
#pragma once

namespace Harbleck::IABrowser {

enum class CloseButtonAnchor { TopLeft, BottomLeft, TopRight, BottomRight };

struct DisplayOptions {
    bool navigationEnabled = false;  // whether links lead to other pages
    bool inputHtmlTagsEnabled = false;

    // In pixels, from the corner inwards.
    bool subviewCloseButtonEnabled = false;
    int subviewCloseButtonOffsetX = 0, subviewCloseButtonOffsetY = 0;
    int subviewCloseButtonWidth = 0, subviewCloseButtonHeight = 0;
    CloseButtonAnchor subviewCloseButtonAnchor = CloseButtonAnchor::TopLeft;
    bool subviewStopMediaOnHide = false;

    bool fullscreenHeaderEnabled = false;
    bool fullscreenCloseButtonEnabled = false;
    bool fullscreenSafeAreaEnabled = false;

    bool operator==(const DisplayOptions&) const = default;

    // With a header, inside the safe area, and with links as the configuration allows at this moment.
    static DisplayOptions GetDefaultOptions();
};

}  // namespace Harbleck::IABrowser
