// What the networks show on a machine that has none of their libraries. The large card lies over the game, plays for a
// few seconds and leaves; the small one stands beside the game until it is closed.
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/ProgressBar.h"

namespace Harbleck {

// How such a network answers: `--set own-ads=NoFill`, `--set mediated-ads=ShowError`.
enum class AdSupply { Fill, NoFill, LoadError, ShowError, StartError };

class AdCard : public Component {
public:
    Needed<Label> networkText, advertText;
    Needed<Rectangle> sheet;
    Ref<ProgressBar> progress;  // none on the small one
    float seconds = 6;
    AUTHORED(Component, networkText, advertText, sheet, progress, seconds)

    // None while another one covers the game.
    static AdCard* ShowLarge(std::string_view network, std::string_view advert);
    // `corner` in shares of the screen, from its lower left one; `offset` leads inwards.
    static AdCard* ShowSmall(std::string_view network, std::string_view advert, Vector2 corner, Vector2 offset = {});
    // A real advert stops the frames. These go on, and are no sign that the network has failed.
    static bool CoversGame();

    Event<> OnClicked, OnWatched, OnClosed;

    void Click();
    void Close();
    OPERATIONS(Click, Close)

private:
    static AdCard* Make(std::string_view path, std::string_view network, std::string_view advert);
    Sequence Playing();
};

}  // namespace Harbleck
