/*
 * Creates the main home when the room's controller awakes, and answers questions about the room's
 * limits. The functions are static and also give usable results without a controller or room:
 * points stay unchanged and the walls are infinitely far away.
 */
#include "game/world/fairy/FairySceneController.h"

#include "game/world/BaseRoomController.h"

void FairySceneController::OnCreate() {
    Singleton::OnCreate();
    if (IsInstance()) SpawnHomeIsland(FairyGirlHouseTypes::FairyGirlHouseMain);
}

bool FairySceneController::SpawnHomeIsland(FairyGirlHouseTypes type) {
    if (!Instance() || FairyGirlHome::GetInstance(type)) return false;
    if (type == FairyGirlHouseTypes::FairyGirlHouseMain && Instance()->homeTemplate)
        Copy(Instance()->homeTemplate, Instance()->Object());
    return true;
}

Vector3 FairySceneController::ApplyLandingRestrictions(Vector3 point) {
    return Instance() ? SpawnClampPositionZ::Apply(Instance()->landingRestrictions, point) : point;
}

Vector2 FairySceneController::HomesMinMax() {
    Vector2 reach(0);
    for (const FairyGirlHome* home : FairyGirlHome::GetAllInstances()) {
        const float x = home->Object()->Position().x;
        // Homes at x 12 and 15 give a range from 0 to 15, because `reach` starts at 0.
        reach = {std::min(reach.x, x), std::max(reach.y, x)};
    }
    return reach;
}

Vector2 FairySceneController::BetweenWalls() {
    constexpr float MARGIN = 2;  // distance from the walls, the same as for pets
    if (!BaseRoomController::IsPresent()) return {-INFINITY, INFINITY};
    // The left width is a positive distance, so it is negated: widths of 10 and 12 give -8 to 10.
    return {MARGIN - BaseRoomController::RoomWidthLeft(), BaseRoomController::RoomWidthRight() - MARGIN};
}
