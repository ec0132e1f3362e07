// Prevents web pages from freezing the game. The layout library calls itself for each level of a page, and repeats the
// layout of everything inside a table or floating box. Sixteen nested tables would take many seconds.
#pragma once

#include <functional>
#include <string>

#include "engine/system/Background.h"

namespace litehtml {
class element;
}

namespace Harbleck::IABrowser {

class PageLimits {
public:
    // Checks the text before it is parsed. May be called on any thread.
    static bool AllowText(const std::string& html);
    // Checks the elements of the parsed page before their layout. Their styles must have been applied, since a style
    // can turn any element into a table.
    static bool AllowLayout(const litehtml::element& root);
    // The duration of a layout can't be predicted from the styles, and a layout can't be interrupted. So it is first
    // tried in a copy of the process. The copy is ended when it has used `page-layout-seconds` of processor time, or
    // when it makes no progress. The result is true if the layout was finished. The copy has no other threads, no open
    // files and no GPU, and its changes don't affect the game.
    static Work<bool> Rehearse(const std::function<void()>& layout);
    // Disables variables whose value contains another variable. If a variable contained itself, the layout would never
    // end.
    static std::string WithoutNestedVariables(std::string styles);
};

}  // namespace Harbleck::IABrowser
