// Switches all spotlights of a room together. Does nothing in scenes without spotlights.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/world/scenery/RoomSpotlight.h"

class MainRoomLights : public PrivateSingleton<MainRoomLights> {
public:
    std::vector<Ref<RoomSpotlight>> spotlights;
    AUTHORED(PrivateSingleton, spotlights)

    static void TurnOn(float showTime, float showDelay);
    static void TurnOff(float hideTime);

protected:
    bool isShowing = false;
};
