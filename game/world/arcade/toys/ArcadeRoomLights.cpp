/*
 * Flashes the spotlight of a single toy and leaves it on if all lights have been switched on
 * meanwhile.
 */
#include "game/world/arcade/toys/ArcadeRoomLights.h"

#include <algorithm>

void ArcadeRoomLights::LightUpToy(ToyType toy, float appearTime, float appearDelay, float showTime, float hideTime) {
    ArcadeRoomLights* lights = Instance();
    if (!lights || lights->isShowing) return;
    const auto found = std::ranges::find(lights->toyLights, toy, &ToySpotlight::toy);
    if (found != lights->toyLights.end())
        lights->Start(lights->LightUp(found->spotlight, appearTime, appearDelay, showTime, hideTime));
}

Sequence ArcadeRoomLights::LightUp(Ref<RoomSpotlight> spotlight, float appearTime, float appearDelay, float showTime,
                                   float hideTime) {
    spotlight->Show(appearTime, appearDelay);
    // With appearTime 0.5, appearDelay 0.2 and showTime 2, hiding starts after 2.7 seconds.
    co_await (appearTime + appearDelay + showTime);
    if (!isShowing) spotlight->Hide(hideTime);
}
