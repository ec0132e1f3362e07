#include "game/world/World.h"

#include "engine/app/App.h"
#include "engine/app/Desktop.h"
#include "engine/audio/Audio.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "engine/system/Setting.h"
#include "engine/system/Url.h"
#include "game/core/flow/FadeController.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/services/CrossPromoLoader.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/daily/DailyBonus.h"
#include "game/economy/daily/DailyBonusController.h"
#include "game/pets/AnimalController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/menus/RoomNotificationsManager.h"
#include "game/world/portal/PortalController.h"
#include "game/world/toys/ToyBall.h"
#include "sdk/browser/PageOpeners.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/save/Indicators.h"
#include "sdk/core/save/SaveLater.h"
#include "sdk/debug/snapshots/GameSnapshotController.h"

// The address of the developers' video channel. The button for it is hidden if this isn't a web address.
static Setting<std::string> videoPage{"video-page", ""};

// --- The order in which the objects in the room are called

using Thing = ThingKind;
static constexpr Thing LOAD_ORDER[] = {Thing::ToyPlaces,   Thing::DressUp,   Thing::HairColoring,   Thing::DanceFloor,
                                       Thing::TrophyShelf, Thing::Paintings, Thing::MatchingMachine};
static constexpr Thing READY_ORDER[] = {Thing::Notifications, Thing::Season, Thing::Portal};
static constexpr Thing DROP_ORDER[] = {Thing::MatchingMachine, Thing::Portal, Thing::DanceFloor, Thing::Door,
                                       Thing::Fairy,           Thing::Toy,    Thing::Bed};
static constexpr Thing GROWN_UP_ORDER[] = {Thing::Portal, Thing::DressUp, Thing::HairColoring, Thing::Door};

static constexpr SavedKey<bool> HAS_PRESSED_PLAY{"FirstTimeIntro"};
static constexpr SavedKey<bool> MATCHING_MACHINE_UNLOCKED{"MatchingMachineUnlocked"};

static IndicatorController& Switch(IndicatorType type) {
    return IndicatorManager::GetController(type);
}

bool World::IsIntro() const {
    return Scene::ActiveName() == "Intro";
}
bool World::FirstTimeIntroScreen() {
    return !HAS_PRESSED_PLAY();
}

// --- Start of the scene

void World::OnStart() {
    // This game shows no adverts, so switch them off until the game ends, whatever the configuration says.
    Harbleck::AdServices::SetState(Harbleck::AdServices::STATE_DISABLED);
    ApplySoundSwitches();
    for (const IndicatorType type : {IndicatorType::Music, IndicatorType::Sounds})
        Switch(type).OnValueChanged.Add(this, [this](bool) { ApplySoundSwitches(); });
    if (musicButton) musicButton->SetToggleState(Switch(IndicatorType::Music).Value());
    if (sfxButton) sfxButton->SetToggleState(Switch(IndicatorType::Sounds).Value());
    MusicController::PlaySoundtrack(IsIntro() ? Track::Intro : Track::MainRoom);
    ScaleByZ::ResetOffsets();
    App::SetTargetFrameRate(60);
    CrossPromoLoader::ShowPromoPanel();
    if (videoButton) videoButton->SetShown(Url::IsWeb(std::string(videoPage)));
    if (emergencyDebugExit && App::IsForDevelopers()) emergencyDebugExit->Show();
    if (!IsIntro()) LoadRoom();
    AnalyticsTracker::TrackSceneVisit(IsIntro() ? "Start" : "Room");
    if (IsIntro()) AnalyticsTracker::TrackPrevSessionAvgSnowGlobeUse();
    BaseRoomController::OnStart();
}

void World::LoadRoom() {
    // Both fields are `Ref`s instead of `Needed`, because the welcome screen uses this class without them.
    if (!giftBoxTemplate || !itemsDisplay)
        throw ContentError(Scene::ActiveName() + ": \"giftBoxTemplate\" and \"itemsDisplay\" must be set");
    const bool bringsBonusPet = DailyBonus::IsDailyBonusRewardAvailable();
    if (auto* pets = Scene::Find<AnimalController>()) pets->Initialize();
    ActivateMilkBottleUI();
    CreateMatchingMachine();
    RoomThings::Load(LOAD_ORDER);
    const SceneObject* lastGift = LoadGifts();
    if (uiGames) uiGames->SetShown(GAMES_UNLOCKED() && PopupsManager::GetPopup(Popups::Games));
    ExtendRoom();
    AnimalController::AdjustAnimalPosBasedOnRoomBoundaries(GetLeftWallPos(), GetRightWallPos());
    const SceneObject* coinGift = TryCreateCoinRewardGift();
    // If there is no other gift box, the camera shows the new box of coins, but not after a visit to the arcade room or
    // to most activities.
    if (!lastGift && TempDataManager::Data().LastRoom == Scenes::Room) lastGift = coinGift;
    if (!bringsBonusPet) PlaceCamera(lastGift);  // with a bonus pet, the camera stays at its egg
    AnimalSelection::ClearSelectedAnimal();
    // Every player gets the first pet automatically.
    if (!PlayerDataManager::AnimalExists(UnicornTypes::SmallBlue))
        AnimalController::SpawnAnimal(UnicornTypes::SmallBlue, true);
    PlayerDataManager::LastTime.Set(Clock::Now());
    TryShowBoombox();
    AnimalController::CheckForEggsTimerDecrease();
    RoomThings::Ready(READY_ORDER);
}

void World::PlaceCamera(const SceneObject* lastGift) {
    const Scenes from = TempDataManager::Data().LastRoom;
    if (RoomThings::ReturnFrom(from) || LookAtStyledPet(from)) return;
    const bool showsGift = lastGift && from != Scenes::Basketball && from != Scenes::Drawing;
    if (showsGift) return SetCameraX(lastGift->Position().x, true);
    const auto* portal = Scene::Find<PortalController>();
    if (const auto egg = portal ? portal->AffordableEggX() : std::nullopt) SetCameraX(*egg, true);
}

void World::OnUpdate() {
    if (HandleBackKey()) FadeController::FadeIn([] { Scene::Load(Scenes::Intro); }, 2);
    if (IsIntro()) return;
    if (InGame()) SaveTime();
    if (!MATCHING_MACHINE_UNLOCKED() && AnimalController::TotalAnimalCount() > 1) {
        MATCHING_MACHINE_UNLOCKED.Set(true);
        if (!HAS_MATCHING_MACHINE()) CreateGift(GiftboxType::MatchingMachine);
    }
    if (uiManager) uiManager->ActivateFoodBox();
}

// `LastTime.Set` saves the date as ISO 8601. `PlayerDataManager` expects the format with the month first, so replace
// the saved text.
void World::SaveTime() {
    saveTimeTimer -= Clock::DeltaTime();
    if (saveTimeTimer > 0) return;
    saveTimeTimer = 1;
    const SaveLater later;
    PlayerDataManager::LastTime.Set(Clock::Now());
    SavedKey<std::string>{PlayerDataManager::LastTime.name}.Set(Clock::Now().General());
}

// --- Buttons of the welcome screen

void World::StartGame() {
    CrossPromoLoader::HidePromoPanel();
    HAS_PRESSED_PLAY.Set(true);
    if (!TUTORIAL_IS_OVER()) SetTutorialMode(true);
    SoundController::PlaySound(Sounds::ButtonClick);
    const auto goIn = [this] { BeginLoadingScene(Scenes::Room); };
    DailyBonusController::IsDailyBonusAvailable() ? DailyBonusController::ShowPanel(goIn) : goIn();
}

void World::Youtube() {
    SoundController::PlaySound(Sounds::ButtonClick);
    Desktop::OpenPage(videoPage);
}

void World::PrivacyPolicy() {
    SoundController::PlaySound(Sounds::ButtonClick);
    Harbleck::PrivacyPolicyController::Show();
}

void World::ClosePrivacyPolicy() {
    CrossPromoLoader::ShowPromoPanel();
}

// Turns music and sound effects on or off, as the player has chosen. `IndicatorManager` decides, not the copies that
// `PlayerDataManager` saves.
void World::ApplySoundSwitches() {
    Audio::SetLevel(SoundGroup::Music, Switch(IndicatorType::Music).Value() ? -6.f : -80.f);
    Audio::SetLevel(SoundGroup::Effects, Switch(IndicatorType::Sounds).Value() ? 0.f : -80.f);
}

void World::ToggleMusic() {
    IndicatorController& music = Switch(IndicatorType::Music);
    music.SetValue(!music.Value());
    PlayerDataManager::SetIsMusicOn(music.Value());
}

void World::ToggleSFX() {
    IndicatorController& sounds = Switch(IndicatorType::Sounds);
    sounds.SetValue(!sounds.Value());
    PlayerDataManager::SetIsSfxOn(sounds.Value());
}

// --- The room

Vector2 World::GetRoomWidth() const {
    const Vector2 eggs = AnimalController::GetBabyAnimalsMinMax(), gifts = GetGiftsMinMax();
    const Vector2 reach = RoomThings::Reach({std::min({-12.f, eggs.x, gifts.x}), std::max({11.f, eggs.y, gifts.y})});
    return {-reach.x, reach.y};
}

void World::SetCameraX(float x, bool clamp) {
    if (!RoomThings::HoldCamera()) CameraMovement::SetPosition(x, clamp);
}

void World::SpawnStarParticles(Vector3 position) {
    ParticlesPlayer::PlayParticlesSimple(StarExplodeTemplate(), position - Vector3(0, 0, 1));
    SoundController::PlaySound(Sounds::BoxOpen);
}

// Shows the games button when the player gets the first games. At later visits, `LoadRoom` shows it.
void World::ShowGamesButton() {
    if (!uiGames || uiGames->IsShownItself() || !PopupsManager::GetPopup(Popups::Games)) return;
    uiGames->Show();
    RoomNotificationsManager::TryShowNotifications();
}

bool World::ObjectIsInCameraView(const SceneObject& object) {
    const Camera* camera = Camera::Main();
    const float distance = camera ? std::abs(object.Position().x - camera->Object()->Position().x) : INFINITY;
    return camera && distance <= camera->halfHeight * camera->Aspect();
}

SceneObject* World::GetOverlapBoxObj(const SceneObject& object) {
    const Camera* camera = Camera::Main();
    return camera ? GetCollisionObject(camera->ToWorld(object.Position()), object.LocalScale()) : nullptr;
}

void World::TryReloadPortal() {
    RoomThings::LoadAgain(Thing::Portal);
}

void World::ClearData() {
    Harbleck::SavedDataManager::GameSnapshotController::ResetSavedData();
}

// --- Pets

std::optional<Vector3> World::GetBallInPlay() const {
    return ball && ball->IsInteresting() ? std::optional(ball->Object()->Position()) : std::nullopt;
}

Vector2 World::GetDestinationForCharacter(IRoomCharacter& character) {
    const std::optional<Vector3> ballPosition = GetBallInPlay();
    const bool isPet = character.GetRoomCharacterType() == RoomCharacterType::Animal;
    if (isPet && ballPosition && glm::distance(*ballPosition, character.Position()) < Surroundings::BALL_INTEREST)
        return {ballPosition->x, ballPosition->z};
    Vector2 destination = BaseRoomController::GetDestinationForCharacter(character);
    const bool isFamilySmall = AnimalController::TotalAnimalCount() <= 2;
    const CameraMovement* camera = CameraMovement::Instance();
    if (isPet && isFamilySmall && camera) destination.x = RandomXInView(*camera, character.Position().x);
    return destination;
}

// Returns a random x within the camera's view, for the pet's next destination. While the game moves the camera, returns
// an x near `petX` instead, so that the pet is visible when the camera returns.
float World::RandomXInView(const CameraMovement& camera, float petX) {
    constexpr float PET_HALF_WIDTH = 1.2f;
    const float center = camera.IsLed() ? petX : camera.Object()->Position().x;
    const float reach = camera.IsLed() ? 1 : camera.CamHalfWidth() - PET_HALF_WIDTH;
    const float x = center + Random::Shared().Float(-reach, reach);
    return std::clamp(x, 2 - RoomWidthLeft(), RoomWidthRight() - 2);
}

void World::OnAnimalRelease(BaseAnimalBehaviour* pet, const TouchRef& touch) {
    if (pet->CanInteract()) RoomThings::OfferDrop(*pet, touch->pos, DROP_ORDER);
}

void World::OnPetGrownUp(BaseAnimalBehaviour& pet) {
    // When the first pet has grown up, the player gets the first toy.
    if (AnimalController::TotalAnimalCount() == 1) {
        TOY_GIFT_INDEX.Set(1);
        CreateGift(GiftboxType::ItemLevel, pet.Position());
    }
    ShowGamesButton();
    RoomThings::PetHasGrownUp(pet, GROWN_UP_ORDER);
}
