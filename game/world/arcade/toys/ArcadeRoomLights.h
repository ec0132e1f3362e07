// The spotlights of the arcade room, one above each toy. They can shine together, or one can flash alone.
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

    // Null outside the arcade room.
    static ArcadeRoomLights* Instance() { return dynamic_cast<ArcadeRoomLights*>(MainRoomLights::Instance()); }
    // Flashes the spotlight above this toy, unless all spotlights are switched on.
    static void LightUpToy(ToyType toy, float appearTime, float appearDelay, float showTime, float hideTime);

private:
    Sequence LightUp(Ref<RoomSpotlight> spotlight, float appearTime, float appearDelay, float showTime, float hideTime);
};
