// A simple row of trophies for the main room, without rewards and animations. It shows as many trophies as the player
// has won.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/world/RoomThing.h"

namespace Basketball {

class Trophies : public Component, public IRoomThing {
public:
    std::vector<Ref<SceneObject>> trophies;  // in the order in which they are won
    AUTHORED(Component, trophies)

    void InitTrophies();
    // Returns the smallest and the largest x of the visible trophies. The range always includes x = 0, the middle of
    // the room.
    Vector2 GetMinMax() const;

    ThingKind Kind() const override { return ThingKind::TrophyShelf; }
    void OnRoomLoad() override { InitTrophies(); }
    std::optional<Vector2> Reach() const override { return GetMinMax(); }
};

}  // namespace Basketball
