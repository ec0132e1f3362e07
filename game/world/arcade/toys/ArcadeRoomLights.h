// The spotlights of the arcade room, one over each toy. Besides shining together, one can flash on by itself.
#pragma once

#include "game/core/save/WorldTypes.h"
#include "game/world/scenery/MainRoomLights.h"

struct ToySpotlight {
    ToyType toy = ToyType::AirHockey;
    Ref<RoomSpotlight> spotlight;
    RECORD(toy, spotlight)
};

class ArcadeRoomLights : public MainRoomLights {
public:
    std::vector<ToySpotlight> toyLights;
    AUTHORED(MainRoomLights, toyLights)

    // None in other scenes.
    static ArcadeRoomLights* Instance() { return dynamic_cast<ArcadeRoomLights*>(MainRoomLights::Instance()); }
    // It leaves the light alone while all are on.
    static void LightUpToy(ToyType toy, float appearTime, float appearDelay, float showTime, float hideTime);

private:
    Sequence LightUp(Ref<RoomSpotlight> spotlight, float appearTime, float appearDelay, float showTime, float hideTime);
};
