// A page that belongs to the game and needs no browser: a picture and a few words. Each is a template in
// `Browser/Pages`.
#pragma once

#include "engine/scene/Event.h"
#include "engine/scene/Scene.h"

namespace Harbleck::IABrowser {

class PackagedPage : public Component {
public:
    std::string title;
    // One of these is shown, depending on whether the page has a link to a web page.
    Ref<SceneObject> withLink, withoutLink;
    AUTHORED(Component, title, withLink, withoutLink)

    void SetLink(std::string url) {
        link = std::move(url);
        if (withLink) withLink->SetShown(!link.empty());
        if (withoutLink) withoutLink->SetShown(link.empty());
    }
    Event<const std::string&> OnLinkTapped;

    void FollowLink() { OnLinkTapped(link); }
    OPERATIONS(FollowLink)

private:
    std::string link;
};

}  // namespace Harbleck::IABrowser
