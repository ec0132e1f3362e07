// What keeps a stranger's page from freezing the game. The layout calls itself for each level of a page, and does all
// its work again for each table or floating box that something lies in: sixteen nested tables take many seconds.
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
    // Before anything is made of the text. From any thread.
    static bool AllowText(const std::string& html);
    // With its styles, which may make a table of anything, and before it is laid out.
    static bool AllowLayout(const litehtml::element& root);
    // What styles will cost can't be told by looking at them, and the layout can't be interrupted. So it is tried first
    // in a copy of the process, which is ended when it has worked for `page-layout-seconds`, or stands still. True if
    // it came through. The copy has no other thread, no open file and no graphics card, and nothing that it changes
    // comes back.
    static Work<bool> Rehearse(const std::function<void()>& layout);
    // The layout never ends where a style variable stands for itself, so none may stand for another.
    static std::string WithoutNestedVariables(std::string styles);
};

}  // namespace Harbleck::IABrowser
