// What keeps a stranger's page from freezing the game. The layout calls itself for each level of a page, and does all
// its work again for each table or floating box that something lies in: sixteen nested tables take many seconds.
#pragma once

#include <string>

namespace litehtml {
class element;
}

namespace Harbleck::IABrowser {

class PageLimits {
public:
    // Before anything is made of the text. From any thread.
    static bool AllowText(const std::string& html);
    // With its styles, which may make a table of anything, and before it is laid out.
    static bool AllowLayout(const litehtml::element& root);
    // The layout never ends where a style variable stands for itself, so none may stand for another.
    static std::string WithoutNestedVariables(std::string styles);
};

}  // namespace Harbleck::IABrowser
