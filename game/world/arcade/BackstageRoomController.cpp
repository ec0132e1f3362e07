#include "game/world/arcade/BackstageRoomController.h"

#include "engine/app/App.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/MusicController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"

static constexpr ThingKind DROP_ORDER[] = {ThingKind::Toy, ThingKind::Door, ThingKind::Fairy};

void BackstageRoomController::OnStart() {
    BaseRoomController::OnStart();
    AnalyticsTracker::TrackSceneVisit();
    uiManager->gamesBtn->Object()->Show();  // who gets here has long had games
    TryShowBoombox();
    AdjustRoomWidth();
    BeginRegularVisit();
    RoomThings::Ready({});
}

void BackstageRoomController::BeginRegularVisit() {
    MusicController::PlaySoundtrack(Track::ArcadeRoom);
    animalController->Initialize();
    // A pet has one saved place for both rooms, and the main room is the wider one.
    AnimalController::AdjustAnimalPosBasedOnRoomBoundaries(LeftWall()->Position(), RightWall()->Position());
    ActivateMilkBottleUI();
    RoomThings::Load({});
    RoomThings::ReturnFrom(TempDataManager::Data().LastRoom);
    AnimalSelection::Clear();
}

void BackstageRoomController::OnUpdate() {
    if (App::BackPressed()) Back();
    uiManager->ActivateFoodBox();
}

Vector2 BackstageRoomController::GetRoomWidth() const {
    return {std::abs(LeftWall()->Position().x), RightWall()->Position().x};
}

// Here it counts where the pet is, not the finger.
void BackstageRoomController::OnAnimalRelease(BaseAnimalBehaviour* pet, const TouchRef&) {
    if (pet->CanInteract()) RoomThings::OfferDrop(*pet, pet->Position(), DROP_ORDER);
}
