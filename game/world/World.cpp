#include "game/world/World.h"

#include "engine/app/App.h"
#include "engine/audio/Audio.h"
#include "engine/system/Clock.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "engine/system/Random.h"
#include "game/core/flow/FadeController.h"
#include "game/core/sound/MusicController.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/sound/SoundController.h"
#include "game/core/save/TempDataManager.h"
#include "game/pets/AnimalController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BedBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/Collideable.h"
#include "sdk/core/save/Indicators.h"

bool World::IsIntro() const {
    return Scene::ActiveName() == "Intro";
}
bool World::FirstTimeIntroScreen() {
    return SavedData::GetInt("FirstTimeIntro") == 0;
}

// --- Beginning

void World::OnStart() {
    ApplySoundSwitches();
    if (musicButton) musicButton->SetToggleState(PlayerDataManager::IsMusicOn());
    if (sfxButton) sfxButton->SetToggleState(PlayerDataManager::IsSfxOn());
    MusicController::PlaySoundtrack(IsIntro() ? Track::Intro : Track::MainRoom);
    ScaleByZ::ResetOffsets();
    if (!IsIntro()) LoadRoom();
    BaseRoomController::OnStart();
}

void World::LoadRoom() {
    if (auto* pets = Scene::Find<AnimalController>()) pets->Initialize();
    ActivateMilkBottleUI();
    itemsDisplay->Init();
    LoadGifts();
    PutUpMatchingMachine();
    if (uiGames) uiGames->SetShown(SavedData::GetInt("GamesUnlocked") == 1 && PopupsManager::GetPopup(Popups::Games));
    ExtendRoom();
    AnimalController::AdjustAnimalPosBasedOnRoomBoundaries(LeftWall()->Position(), RightWall()->Position());
    AnimalSelection::Clear();
    // Everybody's first pet comes by itself.
    if (!PlayerDataManager::AnimalExists(UnicornTypes::SmallBlue))
        AnimalController::SpawnAnimal(UnicornTypes::SmallBlue, true);
    TryCreateCoinRewardGift();
    PlayerDataManager::SetLastTime(Clock::Now());
    AnimalController::CheckForEggsTimerDecrease();
}

void World::OnUpdate() {
    if (App::BackPressed()) FadeController::FadeIn([] { Scene::Load(Scenes::Intro); }, 2);
    if (InGame() && !IsIntro()) SaveTime();
    if (IsIntro()) return;
    if (SavedData::GetInt("MatchingMachineUnlocked") != 1 && AnimalController::TotalAnimalCount() > 1) {
        SavedData::SetInt("MatchingMachineUnlocked", 1);
        CreateGift(GiftboxType::MatchingMachine);
    }
    if (uiManager) uiManager->ActivateFoodBox();
}

// Month first, whatever the player's culture: so it has always been saved. Who asks during this run must know it too.
void World::SaveTime() {
    saveTimeTimer -= Clock::DeltaTime();
    if (saveTimeTimer > 0) return;
    saveTimeTimer = 1;
    PlayerDataManager::SetLastTime(Clock::Now());
    SavedData::SetString("LastTime", Clock::Now().General());
}

// --- The intro

void World::StartGame() {
    SavedData::SetInt("FirstTimeIntro", 1);
    if (SavedData::GetInt("tutorialMode") == 0) SetTutorialMode(true);
    SoundController::PlaySound(Sounds::ButtonClick);
    BeginLoadingScene(Scenes::Room);
}

void World::ApplySoundSwitches() {
    Audio::SetLevel(SoundGroup::Music, PlayerDataManager::IsMusicOn() ? -6.f : -80.f);
    Audio::SetLevel(SoundGroup::Effects, PlayerDataManager::IsSfxOn() ? 0.f : -80.f);
}

void World::ToggleMusic() {
    PlayerDataManager::SetIsMusicOn(!PlayerDataManager::IsMusicOn());
    IndicatorManager::GetController(IndicatorType::Music).SetValue(PlayerDataManager::IsMusicOn());
    ApplySoundSwitches();
}

void World::ToggleSFX() {
    PlayerDataManager::SetIsSfxOn(!PlayerDataManager::IsSfxOn());
    IndicatorManager::GetController(IndicatorType::Sounds).SetValue(PlayerDataManager::IsSfxOn());
    ApplySoundSwitches();
}

// --- The room

Vector2 World::GetRoomWidth() const {
    Vector2 reach(-12, 11);
    const Vector2 parts[] = {AnimalController::GetBabyAnimalsMinMax(),
                             itemsDisplay ? itemsDisplay->GetMinMax() : Vector2(0), GetGiftsMinMax()};
    for (const Vector2& part : parts) reach = {std::min(reach.x, part.x), std::max(reach.y, part.y)};
    return {-reach.x, reach.y};
}

void World::SetCameraX(float x, bool clamp) {
    CameraMovement::SetPosition(x, clamp);
}

void World::SpawnStarParticles(Vector3 position) {
    ParticlesPlayer::PlayParticlesSimple(StarExplodeTemplate(), position - Vector3(0, 0, 1));
    SoundController::PlaySound(Sounds::BoxOpen);
}

// Games are offered as soon as there are some.
void World::ShowGamesButton() {
    if (uiGames && PopupsManager::GetPopup(Popups::Games)) uiGames->Show();
}

bool World::ObjectIsInCameraView(const SceneObject& object) {
    const Camera* camera = Camera::Main();
    const float way = camera ? std::abs(object.Position().x - camera->Object()->Position().x) : INFINITY;
    return camera && way <= camera->halfHeight * camera->Aspect();
}

void World::ClearData() {
    SavedData::Clear();
    Preferences::DeleteAll();
    for (int i = 0; i < 4; i++) Files::Delete(Files::DataFolder() / ("Picture" + std::to_string(i) + ".png"));
}

// --- What becomes of a pet that the player lets go of

static bool Seat(BaseAnimalBehaviour& pet, ToyBase* toy, BedBehaviour* bed) {
    return toy ? toy->EquipToy(&pet) : bed && bed->TakeIn(&pet, true);
}

void World::OnAnimalRelease(BaseAnimalBehaviour* pet, const TouchRef& touch) {
    if (!pet->CanInteract()) return;
    pet->touchableCollider->SetOn(false);
    SceneObject* hit = GetCollisionObject(touch->pos);
    pet->touchableCollider->SetOn(true);
    if (!hit) return;
    if (const auto* marked = hit->Get<Collideable>(); marked && Seat(*pet, marked->toy, marked->bed)) return;
    Seat(*pet, hit->GetInParents<ToyBase>(), hit->GetInParents<BedBehaviour>());
}

void CollisionDetector::OnTriggerEnter(const Contact& contact) {
    if (contact.other.trigger) return;
    if (toy)
        toy->OnTriggerEnter(contact);
    else if (bed)
        bed->OnTriggerEnter(contact);
}
