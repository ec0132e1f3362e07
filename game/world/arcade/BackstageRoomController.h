// The controller of the arcade room, one floor below the main room. The room has a fixed size and no gift boxes. During
// the first visit a tutorial runs, and only the pets of the tutorial are in the room.
//
// As in the main room, toys and doors are `IRoomThing`s.
#pragma once

#include "game/pets/AnimalController.h"
#include "game/world/BaseRoomController.h"
#include "game/world/arcade/BackstageTutorial.h"
#include "game/world/fairy/FairyGirlBehaviour.h"

class BackstageRoomController : public BaseRoomController {
public:
    Needed<AnimalController> animalController;
    Needed<BackstageTutorial> backstageTutorial;
    Needed<ArcadeRoomExit> exit;
    Needed<FairyGirlBehaviour> fairy;
    AUTHORED(BaseRoomController, animalController, backstageTutorial, exit, fairy)

    // Null outside the arcade room.
    static BackstageRoomController* Instance() {
        return dynamic_cast<BackstageRoomController*>(BaseRoomController::Instance());
    }
    static bool IsRoomVisited() { return VISITED(); }

protected:
    void OnStart() override;
    void OnUpdate() override;
    float RoomPadding() const override { return 1; }
    Scenes GoBackToScene() const override { return Scenes::Room; }
    Vector2 GetRoomWidth() const override;
    void OnAnimalRelease(BaseAnimalBehaviour* pet, const TouchRef& touch) override;

private:
    static constexpr SavedKey<bool> VISITED{"BackstageVisited"};  // set at the end of the tutorial

    void BeginFirstVisit();
    void EndTutorial();
    void BeginRegularVisit();
    void CompleteHud();
    void BringPetsBetweenWalls();
};
