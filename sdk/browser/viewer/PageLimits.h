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
    // Returns false if the HTML is too large or too deeply nested. May be called on any thread.
    static bool AllowText(const std::string& html);
    // Returns false if the page's layout would take too long, for example because of nested tables. The page's styles
    // must have been applied before, since a style can turn any element into a table.
    static bool AllowLayout(const litehtml::element& root);
    // Tests in a copy of the process whether the layout ends within `page-layout-seconds`. In the game itself, a layout
    // that takes too long couldn't be stopped. `layout` can't use the GPU, other threads or files that are already
    // open in the game.
    static Work<bool> Rehearse(const std::function<void()>& layout);
    // Disables CSS variables whose value contains another variable. If a variable contained itself, the page's layout
    // would never end.
    static std::string WithoutNestedVariables(std::string styles);
};

}  // namespace Harbleck::IABrowser
