// One page, from its text to the marks that show it. litehtml reads it and lays it out; fonts and pictures are ours.
// It fetches nothing by itself: `Build` notes which style sheets and pictures it misses, and is called again when they
// have been given to it.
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

    // Whether it can be built and laid out in time, with the files that it has now. To be asked before each `Build` of
    // a page that did not come with the game.
    Work<bool> Rehearse(Vector2 window);
    // Sizes are in the page's pixels. False where its layout would take too long; it then stays as it was.
    bool Build(Vector2 window);
    // Each is named once.
    struct Missing {
        std::vector<Url> files;
        bool hasStyleSheets = false;
    };
    Missing TakeMissing();
    void Give(const Url& file, std::string bytes);

    // --- Once it is built. Points count from the upper left corner, downwards.
    void LayOut(Vector2 window, PageSheet& sheet);
    // As it is written there; none where there is no link.
    std::optional<std::string> LinkAt(Vector2 point) const;
    std::optional<Url> Follow(std::string_view link) const;
    // The name after "#" in a link that stays on this page, be it written with the page's address or without.
    std::optional<std::string> AnchorIn(const std::string& link) const;
    // How far down the element with this id or name stands.
    std::optional<float> PlaceOf(std::string_view anchor) const;

private:
    class Container;
    std::unique_ptr<Container> container;
};

}  // namespace Harbleck::IABrowser
