// A web page, from its HTML to the list of what to draw. The library litehtml parses the page and computes its layout;
// fonts and images are the game's own. The page doesn't load any files: `Build` collects the missing style sheets and
// images, and is called again when `Give` has provided them.
#pragma once

#include <memory>

#include "engine/system/Background.h"
#include "engine/system/Url.h"
#include "sdk/browser/viewer/PageSheet.h"

namespace Harbleck::IABrowser {

class WebPage {
public:
    WebPage(std::string html, Url url);
    ~WebPage();

    const Url& Address() const;
    const std::string& Title() const;

    // Tests in a separate process whether building and laying out the page would take too long. Must be called before
    // each `Build` of a page from the web.
    Work<bool> Rehearse(Vector2 window);
    // Creates the page from its HTML. `window` is the visible size in the page's pixels. Returns false if the layout
    // would take too long; the page then stays as it was.
    bool Build(Vector2 window);
    // The files that the page needs but doesn't have yet.
    struct Missing {
        std::vector<Url> files;
        bool hasStyleSheets = false;
    };
    Missing TakeMissing();
    void Give(const Url& file, std::string bytes);

    // --- May only be called after `Build`. Positions are measured from the upper left corner, with y downwards.
    void LayOut(Vector2 window, PageSheet& sheet);
    // The link at this point, as it is written in the page. Empty if there is none.
    std::optional<std::string> LinkAt(Vector2 point) const;
    std::optional<Url> Follow(std::string_view link) const;
    // The name after "#" if the link leads to a place on this page, with or without the page's URL before it.
    std::optional<std::string> AnchorIn(const std::string& link) const;
    // The distance between the top of the page and the element with this id or name.
    std::optional<float> PlaceOf(std::string_view anchor) const;

private:
    class Container;
    std::unique_ptr<Container> container;
};

}  // namespace Harbleck::IABrowser
