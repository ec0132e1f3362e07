// The arcade room, one floor below the main room. Its walls stay where the scene puts them, and it has no gifts.
// The first visit belongs to the lesson, and only its pets are there.
//
// Its toys and doors are IRoomThings, as in the main room.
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

    // None in every other scene.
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
    static constexpr SavedKey<bool> VISITED{"BackstageVisited"};  // to the end of the lesson

    void BeginFirstVisit();
    void EndTutorial();
    void BeginRegularVisit();
    void CompleteHud();
    void BringPetsBetweenWalls();
};
