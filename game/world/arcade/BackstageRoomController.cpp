#include "game/world/arcade/BackstageRoomController.h"

#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/MusicController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"

static constexpr ThingKind DROP_ORDER[] = {ThingKind::Toy, ThingKind::Door, ThingKind::Fairy};

void BackstageRoomController::OnStart() {
    BaseRoomController::OnStart();
    AnalyticsTracker::TrackSceneVisit();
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
    fairy->Object()->Hide();
    RoomThings::Load({});
    const auto rider = RoomEntrance::TryGetSelectedAnimal();
    backstageTutorial->BeginTutorial(rider ? rider->selectedUnicornType : UnicornTypes::SmallBlue,
                                     [this] { EndTutorial(); });
}

void BackstageRoomController::EndTutorial() {
    VISITED.Set(true);
    fairy->Object()->Show();
    fairy->Initialize(false);
    CompleteHud();
}

void BackstageRoomController::BeginRegularVisit() {
    fairy->Initialize(false);
    MusicController::PlaySoundtrack(Track::ArcadeRoom);
    const Scenes from = TempDataManager::Data().LastRoom;
    if (const auto rider = RoomEntrance::TryGetSelectedAnimal(); rider && from == Scenes::Room)
        exit->ShowZumbleEntering(*AnimalController::SpawnAdult(Vector3(0), rider->selectedUnicornType, true, false),
                                 false);
    animalController->Initialize();
    BringPetsBetweenWalls();
    CompleteHud();
    RoomThings::Load({});
    if (!RoomThings::ReturnFrom(from)) LookAtStyledPet(from);
    AnimalSelection::ClearSelectedAnimal();
}

// Shows the milk bottle and the games button, which are hidden during the tutorial.
void BackstageRoomController::CompleteHud() {
    ActivateMilkBottleUI();
    uiManager->gamesBtn->Object()->Show();  // players who have reached this room also have games
}

// Gives pets outside this room a random position in it. Their saved position may be from the main room, which is much
// wider. If they were moved to the nearest wall instead, they would pile up there.
void BackstageRoomController::BringPetsBetweenWalls() {
    const Vector3 left = GetLeftWallPos(), right = GetRightWallPos();
    for (BaseAnimalBehaviour* pet : AnimalController::Animals())
        if (pet->Position().x < left.x || pet->Position().x > right.x)
            pet->Object()->SetX(GetDestinationForCharacter(*pet).x);
    AnimalController::AdjustAnimalPosBasedOnRoomBoundaries(left, right);
}

void BackstageRoomController::OnUpdate() {
    if (HandleBackKey()) Back();
    uiManager->ActivateFoodBox();
}

Vector2 BackstageRoomController::GetRoomWidth() const {
    return {std::abs(GetLeftWallPos().x), GetRightWallPos().x};
}

// Drops the pet where the pet is, not where the finger was lifted.
void BackstageRoomController::OnAnimalRelease(BaseAnimalBehaviour* pet, const TouchRef&) {
    if (pet->CanInteract()) RoomThings::OfferDrop(*pet, pet->Position(), DROP_ORDER);
}
