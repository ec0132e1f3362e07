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
    !IsRoomVisited() || backstageTutorial->testModeOn ? BeginFirstVisit() : BeginRegularVisit();
    RoomThings::Ready({});
}

void BackstageRoomController::BeginFirstVisit() {
    MusicController::PlaySoundtrack(Track::ArcadeRoom, true);
    DeactivateUI(true, 0);
    uiManager->SetDraggablesVisibility(false);
    uiManager->EnableTutorialMode();
    RoomThings::Load({});
    const auto rider = RoomEntrance::TryGetSelectedAnimal();
    backstageTutorial->BeginTutorial(rider ? rider->selectedUnicornType : UnicornTypes::SmallBlue,
                                     [this] { EndTutorial(); });
}

void BackstageRoomController::EndTutorial() {
    VISITED.Set(true);
    ActivateMilkBottleUI();
}

void BackstageRoomController::BeginRegularVisit() {
    MusicController::PlaySoundtrack(Track::ArcadeRoom);
    const Scenes from = TempDataManager::Data().LastRoom;
    if (const auto rider = RoomEntrance::TryGetSelectedAnimal(); rider && from == Scenes::Room)
        exit->ShowZumbleEntering(*AnimalController::SpawnAdult(Vector3(0), rider->selectedUnicornType, true, false), false);
    animalController->Initialize();
    // A pet has one saved place for both rooms, and the main room is the wider one.
    AnimalController::AdjustAnimalPosBasedOnRoomBoundaries(LeftWall()->Position(), RightWall()->Position());
    ActivateMilkBottleUI();
    RoomThings::Load({});
    RoomThings::ReturnFrom(from);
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
