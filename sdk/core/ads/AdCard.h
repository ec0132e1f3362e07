// Placeholder adverts for machines without the ad networks' libraries. The large card covers the game for a few
// seconds. The small one is shown in a corner until it is closed.
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/ProgressBar.h"

namespace Harbleck {

// How a simulated ad network behaves. An option sets it, for example `--set own-ads=NoFill` or `--set
// mediated-ads=ShowError`.
enum class AdSupply { Fill, NoFill, LoadError, ShowError, StartError };

class AdCard : public Component {
public:
    Needed<Label> networkText, advertText;
    Needed<Rectangle> sheet;
    Ref<ProgressBar> progress;  // null on the small card
    float seconds = 6;
    AUTHORED(Component, networkText, advertText, sheet, progress, seconds)

    // Returns null while another card covers the game.
    static AdCard* ShowLarge(std::string_view network, std::string_view advert);
    // `corner` is a corner of the screen, from (0, 0), the lower left one, to (1, 1). `offset` moves the card inwards.
    static AdCard* ShowSmall(std::string_view network, std::string_view advert, Vector2 corner, Vector2 offset = {});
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
