// What a room provides for the fairy girl: it puts up her island where it stands itself, makes the room reach her
// homes, and says where she may land.
#pragma once

#include "game/pets/Surroundings.h"
#include "game/world/fairy/FairyGirlHome.h"

class FairySceneController : public Singleton<FairySceneController>, public IRoomThing {
public:
    Ref<FairyGirlHome> homeTemplate;  // none in a room without an island
    std::vector<SpawnClampPositionZ> landingRestrictions;
    AUTHORED(Singleton, homeTemplate, landingRestrictions)

    // False without a controller, or if there is such a home already. Only the island is ever made.
    static bool SpawnHomeIsland(FairyGirlHouseTypes type);
    static Vector3 ApplyLandingRestrictions(Vector3 point);
    // The least and the greatest x: of her homes and the middle of the room; of where one can stand.
    static Vector2 HomesMinMax();
    static Vector2 BetweenWalls();

    ThingKind Kind() const override { return ThingKind::Fairy; }
    std::optional<Vector2> Reach() const override { return HomesMinMax(); }

protected:
    void OnCreate() override;
};

// Marks a place; nothing looks for it so far.
class FairyGirlInterestArea : public Component {
public:
    AUTHORED(Component)
};
