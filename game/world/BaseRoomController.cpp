/*
 * Runs a room from fading in to loading the next scene, and keeps its walls, background and the
 * pets' destinations in line with its width. Static functions look up the current room and pass
 * the work to it, often to a virtual method that a concrete room can override. Back and
 * ChangeScene both lead to BeginLoadingScene, which saves progress and fades; then Leaving unloads
 * assets and loads the scene. Code that changes roomWidthLeft or roomWidthRight must call
 * ApplyWidth afterwards, else the walls and the background keep the old size.
 */
#include "game/world/BaseRoomController.h"

#include "engine/app/App.h"
#include "engine/physics/TouchShape.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Ease.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "game/core/flow/FadeController.h"
#include "game/core/flow/SceneCarriers.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/Saveable.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/dance/floor/room/Boombox.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/economy/shop/ShopPopup.h"
#include "game/pets/AnimalController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/menus/GamesContainerButton.h"
#include "game/world/menus/RoomNotificationsManager.h"
#include "game/world/menus/UIAnimalSelection.h"
#include "game/world/winter/EnvironmentEffectController.h"

// --- The room

RoomType BaseRoomController::GetRoomType() {
    return Instance() ? Instance()->roomType : RoomType::Undefined;
}
float BaseRoomController::RoomWidthLeft() {
    return Instance() ? Instance()->roomWidthLeft : 0;
}
float BaseRoomController::RoomWidthRight() {
    return Instance() ? Instance()->roomWidthRight : 0;
}
float BaseRoomController::AnimalColliderRadius() {
    return Instance() ? Instance()->animalColliderRadius : 0;
}
SceneObject* BaseRoomController::GameParent() {
    return Instance() ? Instance()->gameParent.Get() : nullptr;
}
Particles* BaseRoomController::StarExplodeTemplate() {
    return Instance() ? Instance()->starExplodeTemplate.Get() : nullptr;
}
BackgroundLoader* BaseRoomController::BgLoader() {
    return Instance() ? Instance()->backgroundLoader.Get() : nullptr;
}
RoomUIManager* BaseRoomController::UiManager() {
    return Instance() ? Instance()->uiManager.Get() : nullptr;
}

float BaseRoomController::EvaluateByCurve(AnimationCurves curve, float t) {
    const size_t index = size_t(curve);
    // A room may have fewer curves than the enum has values; a missing curve, like a missing room,
    // falls back to the sine easing.
    const bool isThere = Instance() && index < Instance()->animationCurves.size();
    return isThere ? Instance()->animationCurves[index].At(t) : Eased(Ease::InSine, t);
}

void BaseRoomController::ExtendRoomWidth() {
    if (Instance()) Instance()->AdjustRoomWidth();
}

Vector3 BaseRoomController::ApplyPosRestrictions(Vector3 position) {
    return Instance() ? SpawnClampPositionZ::Apply(Instance()->spawnRestrictions, position) : position;
}

void BaseRoomController::PetHasGrownUp(BaseAnimalBehaviour& pet) {
    // The saved flag and the unlock conditions change even without a room; only the reaction to
    // the pet needs one.
    GAMES_UNLOCKED.Set(true);
    UnlockConditionsManager::UpdateConditionStates(UnlockConditionLockType::Animal);
    UnlockConditionsManager::UpdateConditionStates(UnlockConditionLockType::AnimalCount);
    if (Instance()) Instance()->OnPetGrownUp(pet);
}

// --- Buttons and items

void BaseRoomController::ActivateMilkBottleUI() {
    if (UiManager()) UiManager()->ActivateMilkBottle();
}

void BaseRoomController::TryShowBoombox() {
    if (UiManager()) UiManager()->TryShowBoombox(false);
}

void BaseRoomController::DeactivateUI(bool hideUI, float hideTime) {
    if (!UiManager()) return;
    // Dragged items are reset in either case; `hideUI` decides only about the buttons and the
    // notifications.
    UiManager()->ResetDraggableItems();
    if (!hideUI) return;
    UiManager()->Hide(hideTime);
    RoomNotificationsManager::TryHideNotifications();
}

void BaseRoomController::ActivateUI(float showTime) {
    if (UiManager()) UiManager()->Show(showTime);
    RoomNotificationsManager::TryShowNotifications();
}

// --- The object that the player is dragging

void BaseRoomController::SetDraggingObject(SceneObject* object) {
    if (Instance()) Instance()->draggingObject = object;
}
// If the player holds another pet in the other hand, that one becomes the dragged object.
void BaseRoomController::RemoveDraggingObject() {
    // Remember the object before clearing it: a dropped pet may still be in the state Dragging,
    // and the loop must not pick it again. If several other pets are held, the last one in the
    // list wins.
    const SceneObject* dropped = GetDraggingObject();
    SetDraggingObject(nullptr);
    for (BaseAnimalBehaviour* pet : AnimalController::Animals())
        if (pet->Object() != dropped && pet->State() == AnimalState::Dragging) SetDraggingObject(pet->Object());
}
SceneObject* BaseRoomController::GetDraggingObject() {
    return Instance() ? Instance()->draggingObject.Get() : nullptr;
}
Vector3 BaseRoomController::GetDraggingObjectPos() {
    return GetDraggingObject() ? GetDraggingObject()->Position() : Vector3(0);
}
void BaseRoomController::TryInteractWithReleasedAnimal(BaseAnimalBehaviour* pet, const TouchRef& touch) {
    BaseRoomController* room = Instance();
    if (!room) return;
    // Move the pet back between the walls: the room may have become narrower while the player held the pet.
    if (room->leftWall && room->rightWall) {
        // Pets stay 1 unit inside each wall. The walls must be at least 2 units apart, because
        // std::clamp requires that the lower limit doesn't exceed the upper one.
        const float left = room->leftWall->Position().x + 1, right = room->rightWall->Position().x - 1;
        pet->Object()->SetX(std::clamp(pet->Position().x, left, right));
    }
    // Called after the move, so that the room handles the release at the corrected position.
    room->OnAnimalRelease(pet, touch);
}

// --- Positions

static constexpr float DEEPEST_DESTINATION = 1.5f;  // largest z of a destination; the furniture is behind it

Vector2 BaseRoomController::NewDestinationForAnimal(IRoomCharacter& character) {
    // An active boombox takes precedence over the room's own choice, so pets gather around it in
    // every kind of room.
    if (Boombox::ActiveBoomboxInWorld()) {
        const Vector3 position = Boombox::GetActiveBoomboxPos(character.Position());
        // `position.y` is no mistake: with `position.z`, pets could dance too close to the front edge of the floor.
        return {position.x, std::min(position.y, DEEPEST_DESTINATION)};
    }
    return Instance() ? Instance()->GetDestinationForCharacter(character) : Vector2(0);
}

Vector2 BaseRoomController::GetDestinationForCharacter(IRoomCharacter&) {
    Random& chance = Random::Shared();
    // The margin of 2 matches the limits for released pets: walls stand 1 unit inside the width,
    // and pets stay 1 unit inside the walls. With both widths at 20, x lies between -18 and 18.
    return {chance.Float(2 - roomWidthLeft, roomWidthRight - 2), chance.Float(-2, DEEPEST_DESTINATION)};
}

SceneObject* BaseRoomController::GetCollisionObject(Vector3 point, Vector2 size) {
    const TouchShape* shape = TouchShape::FindInBox(point, size).Front();
    return shape ? shape->Object() : nullptr;
}

void BaseRoomController::SavePosition(std::string_view key, Vector3 position) {
    Saveable::SavePosition(key, position);
}

void BaseRoomController::AdjustRoomWidth() {
    // The reach is measured afresh, so the room can also become narrower. With a reach of 14 to
    // the left and 11 to the right and a padding of 6, the widths become 20 and 17, and the walls
    // go to -19 and 16.
    const Vector2 reach = GetRoomWidth();
    roomWidthLeft = reach.x + RoomPadding();
    roomWidthRight = reach.y + RoomPadding();
    ApplyWidth();
}

void BaseRoomController::AdjustRoomWidth(float includedX) {
    // Start from the measured width, then widen one side if `includedX` plus padding lies outside.
    // With a padding of 6 and a left width of 20, an x of -16 needs -22, so the left width becomes
    // 22. An x of -10 needs only -16 and changes nothing.
    AdjustRoomWidth();
    const float padding = RoomPadding();
    if (includedX - padding < -roomWidthLeft)
        roomWidthLeft = -includedX + padding;
    else if (includedX + padding > roomWidthRight)
        roomWidthRight = includedX + padding;
    ApplyWidth();
}

void BaseRoomController::ApplyWidth() {
    // Both widths are positive distances from the centre, hence the changed sign on the left. The
    // background gets the full width, 1 unit beyond each wall.
    if (leftWall) leftWall->SetLocalPosition({1 - roomWidthLeft, 2.1f, 5});
    if (rightWall) rightWall->SetLocalPosition({roomWidthRight - 1, 2.1f, 5});
    if (backgroundLoader) backgroundLoader->CheckForLoad(-roomWidthLeft, roomWidthRight);
}

// --- Entering and leaving

bool BaseRoomController::LookAtStyledPet(Scenes from) {
    constexpr Scenes STYLING[] = {Scenes::DressUp, Scenes::HairColoring, Scenes::BodyPaint, Scenes::Naming};
    const auto& selected = AnimalSelection::TryGetSelectedAnimal();
    if (!selected || !std::ranges::count(STYLING, from)) return false;
    // The selected pet may be absent from this room; then the camera stays where it is and the
    // result is false.
    const BaseAnimalBehaviour* pet = AnimalController::FindAnimalByType(selected->selectedUnicornType);
    if (pet) Surroundings::LookAt(pet->Position().x);
    return pet;
}

void BaseRoomController::OnStart() {
    if (ShopPopup* shop = ShopPopup::OfScene()) shop->Initialize();
    // Back ignores taps until this callback has run, so the player can't leave during the fade.
    FadeController::FadeOut([this] { inGame = true; });
    // The counter is static and outlives the room, so reset it for each visit; OnDestroy reports
    // its value.
    earnedCoins = 0;
    startTime = Clock::Time();
    // Free the last scene's assets only now that this room has taken those that it needs, too.
    CallLater(0, Assets::ReleaseUnused);
}

void BaseRoomController::OnEnable() {
    if (!uiManager) return;
    uiManager->OnShopButtonClick().Add(this, &BaseRoomController::OnShopClick);
    uiManager->OnGamesButtonClick().Add(this, &BaseRoomController::OnGamesClick);
    uiManager->OnBackButtonClick().Add(this, &BaseRoomController::Back);
}

void BaseRoomController::OnDisable() {
    if (!uiManager) return;
    // Handlers are registered under `this`, so one call per event is enough to detach them, and a
    // disabled room no longer reacts to the buttons.
    uiManager->OnShopButtonClick().Remove(this);
    uiManager->OnGamesButtonClick().Remove(this);
    uiManager->OnBackButtonClick().Remove(this);
}

void BaseRoomController::OnDestroy() {
    // `startTime` is empty if the room was destroyed before OnStart, and then there is no visit to
    // report. A negative scene number must not be converted to Scenes.
    if (startTime && Scene::ActiveNumber() >= 0) {
        const auto scene = Scenes(Scene::ActiveNumber());
        AnalyticsTracker::RegisterCPM(scene, earnedCoins);
        AnalyticsTracker::RegisterTimeSpentInScene(scene, int(Clock::Time() - *startTime));
    }
    PrivateSingleton::OnDestroy();
}

void BaseRoomController::ChangeScene(Scenes target) {
    if (Instance()) Instance()->BeginLoadingScene(target);
}

// Counts an activity as played, so that the menu doesn't announce it as new, whether the player enters it through the
// menu or through a door.
static void SaveAsPlayed(Scenes scene) {
    // The loop ends at BodyPainting, so a game that is placed after it in GamesList isn't counted.
    // If several games lead to the same scene, all of them are marked.
    for (int i = 0; i <= int(GamesList::BodyPainting); i++)
        if (GameButton::SceneOf(GamesList(i)) == scene) PlayerDataManager::SetGameAsPlayed(GamesList(i));
}

void BaseRoomController::BeginLoadingScene(Scenes scene) {
    SaveAsPlayed(scene);
    // Every room type except Arcade is stored as the main room, even Undefined.
    TempDataManager::Data().LastRoom = roomType == RoomType::Arcade ? Scenes::ArcadeRoom : Scenes::Room;
    if (scene != Scenes::HarbleckIntro) {
        // `LastTime` is the time of the last visit to a room. Opening the welcome screen isn't a visit, so don't save
        // it there.
        if (roomType != RoomType::Undefined) PlayerDataManager::LastTime.Set(Clock::Now());
        SwitchMusic(scene);
    }
    FadeController::FadeIn([this, scene] {
        // Start the unloading before the tutorial checks, because these return early and the scene
        // must change in any case.
        Start(Leaving(scene));
        if (TUTORIAL_IS_OVER()) return;
        // The tutorial ends when the player leaves the main room for another scene.
        if (roomType == RoomType::Undefined || scene == Scenes::Room) return;
        tutorialMode = false;
        TUTORIAL_IS_OVER.Set(true);
    });
}

void BaseRoomController::SwitchMusic(Scenes target) {
    // These three scenes keep the current soundtrack; for other targets, Track::None replaces it.
    if (target != Scenes::Drawing && target != Scenes::DressUp && target != Scenes::HairColoring)
        MusicController::PlaySoundtrack(Track::None);
}

Sequence BaseRoomController::Leaving(Scenes scene) {
    // Each unloading step finishes before the next one starts, and the scene is loaded last. The
    // parts are optional, so a room without them goes straight on to loading.
    if (EnvironmentEffectController::IsPresent()) co_await EnvironmentEffectController::UnloadAssets();
    if (Optimizer::Instance()) co_await Optimizer::Instance()->UnloadAssets();
    if (uiManager) co_await uiManager->UnloadAssets();
    Scene::Load(scene);
}

bool BaseRoomController::HandleBackKey() {
    // CloseTopPopup must stay last: it closes something as a side effect, and && calls it only
    // when the key was pressed and no fade is running. Placed first, it would close popups without
    // a key press.
    return App::BackPressed() && FadeController::IsOpen() && !CloseTopPopup();
}

bool BaseRoomController::CloseTopPopup() {
    // One press closes one thing: if the pet selection was open, a popup below it stays open until
    // the next press.
    if (UIAnimalSelection::CloseOverlay()) return true;
    // During the arcade room's tutorial the shop has no close button, and the back key must not close the shop either.
    const ShopPopup* shop = ShopPopup::OfScene();
    const bool isLesson = shop && !shop->closeBtn->Object()->IsShownItself();
    // During the lesson the result is the same as without a popup, so HandleBackKey returns true
    // and the key leaves the room.
    if (isLesson || !PopupsManager::HasActivePopup()) return false;
    PopupsManager::CloseActivePopup();
    return true;
}

void BaseRoomController::Back() {
    if (!inGame) return;
    SoundController::PlaySound(Sounds::ButtonExit);
    // Cleared before the fade begins, so that a second tap doesn't start loading again.
    inGame = false;
    BeginLoadingScene(GoBackToScene());
}

void BaseRoomController::OnShopClick() {
    SoundController::PlaySound(Sounds::ButtonClick);
    auto* shop = dynamic_cast<ShopPopup*>(PopupsManager::ShowPopup(Popups::Shop));
    if (!shop) return Log::Error("Shop controller not found!");
    // Nothing in this class sets the flag back to false, so it tells whether the shop was opened
    // at least once during this visit.
    shopOpened = true;
    AnalyticsTracker::TrackSceneVisit("Shop");
    shop->HandleShopOpened();
    shop->RefreshShop();
    AnalyticsTracker::TrackEventFirstTime("OpenedShop", "Opened Shop");
    CancelDrags();
}

void BaseRoomController::OnGamesClick() {
    SoundController::PlaySound(Sounds::ButtonClick);
    PopupsManager::ShowPopup(Popups::Games);
    AnalyticsTracker::TrackSceneVisit("Games List");
    // The popup opens while another finger may still hold an item, so end that drag here.
    CancelDrags();
}

// --- IUnderPopups

void BaseRoomController::CancelDrags() {
    if (uiManager) uiManager->ResetDraggableItems();
}

void BaseRoomController::AllowCameraDrag() {
    if (CameraMovement* camera = CameraMovement::Instance()) camera->EnableDragging();
}

void BaseRoomController::CoinsAdWatched(int coins, Vector3 from) {
    CoinsBar::AddCoins(coins, from);
}
