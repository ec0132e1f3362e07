/*
 * Passes one fade command on to every spotlight of the current instance and keeps the last state
 * requested in `isShowing`.
 */
#include "game/world/scenery/MainRoomLights.h"

void MainRoomLights::TurnOn(float showTime, float showDelay) {
    if (!Instance()) return;
    Instance()->isShowing = true;
    for (RoomSpotlight* spotlight : Instance()->spotlights) spotlight->Show(showTime, showDelay);
}

void MainRoomLights::TurnOff(float hideTime) {
    if (!Instance()) return;
    Instance()->isShowing = false;
    for (RoomSpotlight* spotlight : Instance()->spotlights) spotlight->Hide(hideTime);
}
