// Connects the fairy girl with a room: creates her home, makes the room wide enough for it, and defines where she may
// land.
#pragma once

#include "game/pets/Surroundings.h"
#include "game/world/fairy/FairyGirlHome.h"

class FairySceneController : public Singleton<FairySceneController>, public IRoomThing {
public:
    Ref<FairyGirlHome> homeTemplate;  // the floating island in the main room; null in other rooms
    std::vector<SpawnClampPositionZ> landingRestrictions;
    AUTHORED(Singleton, homeTemplate, landingRestrictions)

    // Creates the fairy girl's floating island in the main room. Returns false if it already exists, or if the scene
    // has no `FairySceneController`.
    static bool SpawnHomeIsland(FairyGirlHouseTypes type);
    static Vector3 ApplyLandingRestrictions(Vector3 point);
    // Returns the smallest and the largest x of the fairy girl's homes. The range always includes 0, the room's centre.
    static Vector2 HomesMinMax();
    static Vector2 BetweenWalls();

    ThingKind Kind() const override { return ThingKind::Fairy; }
    std::optional<Vector2> Reach() const override { return HomesMinMax(); }

protected:
    void OnCreate() override;
};

// Marks an area in a scene. Currently unused.
class FairyGirlInterestArea : public Component {
public:
    AUTHORED(Component)
};
