// A plain row of trophies for the main room, without presents or shows: as many are seen as the player has won.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/world/RoomThing.h"

namespace Basketball {

class Trophies : public Component, public IRoomThing {
public:
    std::vector<Ref<SceneObject>> trophies;  // in the order in which they are won
    AUTHORED(Component, trophies)

    void InitTrophies();
    // How far those that are seen reach from the middle of the room, to both sides.
    Vector2 GetMinMax() const;

    ThingKind Kind() const override { return ThingKind::TrophyShelf; }
    void OnRoomLoad() override { InitTrophies(); }
    std::optional<Vector2> Reach() const override { return GetMinMax(); }
};

}  // namespace Basketball
