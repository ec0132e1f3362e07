// Connects the fairy girl with a room: creates her island at this object's position, makes the room wide enough for her
// homes, and defines where she may land.
#pragma once

#include "game/pets/Surroundings.h"
#include "game/world/fairy/FairyGirlHome.h"

class FairySceneController : public Singleton<FairySceneController>, public IRoomThing {
public:
    Ref<FairyGirlHome> homeTemplate;  // null in a room without an island
    std::vector<SpawnClampPositionZ> landingRestrictions;
    AUTHORED(Singleton, homeTemplate, landingRestrictions)

    // Creates the fairy girl's home if it doesn't exist yet. Returns false if it exists, or if the scene has no
    // controller. Only the island can be created.
    static bool SpawnHomeIsland(FairyGirlHouseTypes type);
    static Vector3 ApplyLandingRestrictions(Vector3 point);
    // The smallest and the largest x of her homes. The range always includes 0, the centre of the room.
    static Vector2 HomesMinMax();
    static Vector2 BetweenWalls();

    ThingKind Kind() const override { return ThingKind::Fairy; }
    std::optional<Vector2> Reach() const override { return HomesMinMax(); }

protected:
    void OnCreate() override;
};

// Marks an area. Currently unused.
class FairyGirlInterestArea : public Component {
public:
    AUTHORED(Component)
};
