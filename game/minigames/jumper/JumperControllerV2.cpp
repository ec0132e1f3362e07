/*
 * Connects the tower, which holds the rules and the cells, with the pet, the camera, the platforms
 * and the progress bar in the scene. The tower reports changed cells, and ShowCell turns them into
 * platform objects. `jumperState` controls the flow: jumps and the camera run in GAMEPLAY, a fall
 * or a gift leads through Failed to the delayed result, and EXIT stops whatever is scheduled.
 * OnStart must choose the level first, because the gift, the tower's rules and the progress bar
 * depend on it.
 */
#include "game/minigames/jumper/JumperControllerV2.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/ui/Canvas.h"
#include "game/core/flow/FadeController.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/MusicController.h"

namespace Jumper {

// Seconds until the result popup appears: after most games, and after a win in the game behind the portal.
static constexpr float GAME_OVER_TIME = 2, GAME_OVER_PORTAL_TIME = 3;
static constexpr float WIDEST_ASPECT = 2.333f, PRESET_ASPECT = 1.4f;
static constexpr float EGG_MARKER_OFFSET = 45;
static constexpr float MARKER_SPEED = 100;  // speed of the pet's marker on the progress bar, in units per second

// --- The beginning

void JumperControllerV2::OnStart() {
    BaseMinigameController::OnStart();
    AnalyticsTracker::TrackSceneVisit(NameOf(scene));
    MusicController::PlaySoundtrack(IsPortal() ? Track::Portal : Track::Jumper);
    level = JumperLevel::Next(presetController->presetType, Preset().levelDistances, *portalData);
    PrepareAssets();

    // The slots and the listeners must be ready before Begin, since ShowCell writes to a slot for
    // each cell that the tower reports.
    platforms.resize(Preset().gridHeight * Preset().gridWidth);
    tower.OnCellChanged.Add(this, &JumperControllerV2::ShowCell);
    tower.OnTypeUnlocked.Add(this, [](int count) { PlayerDataManager::UnlockedJumperPlatformTypes.Set(count); });
    tower.Begin(Preset().RulesFor(level), Random::Shared());
    SetUpProgressBar();
    uiController->PlaceStartText(tower.SafeColumn(1) - tower.AnimalX());

    if (TrackLevel()) AnalyticsTracker::TrackMinigameLevelStarted("Jumper", GetLevel());
    FadeController::FadeOut();
}

void JumperControllerV2::PrepareAssets() {
    const UnicornTypes brought = TempDataManager::Data().SelectedAnimalForJumper;
    // The chosen pet only counts in the portal game. Without a choice, or in the other games,
    // SmallBlue plays.
    playerZumble = IsPortal() && brought != UnicornTypes::None ? brought : UnicornTypes::SmallBlue;
    animalController->Init(playerZumble);
    animalController->PlayAnimation(ZumbleAnimation::BodyIdle01, true, Direction::Neutral);
    presetController->Init(level.giftType);
    for (const auto& chunk : chunkList) chunk->Init(gameCamera->Object(), Preset().repositionDistance, 0);
}

void JumperControllerV2::OnEnable() {
    Canvas::OnResized->Add(this, &JumperControllerV2::RefreshJumper);
}

void JumperControllerV2::OnDisable() {
    Canvas::OnResized->Remove(this);
}

// --- Every frame

void JumperControllerV2::OnUpdate() {
    // The base class handles the back key, which must have no effect once the scene is closing.
    if (jumperState != JumperState::EXIT) BaseMinigameController::OnUpdate();
    if (jumperState != JumperState::USING_GUITAR) RepositionUpdate();
    if (fell) UpdateFall();
    if (jumperState != JumperState::GAMEPLAY) return;

    // Queued input is checked only while the pet isn't jumping, but touches are read in both
    // cases. The camera comes last because its goal depends on the pet's new position.
    isJumping ? UpdateJump() : CheckForQueuedInput();
    CheckForTouchInput();
    UpdateCamPos();
}

void JumperControllerV2::OnLateUpdate() {
    presetController->UpdateSky(*gameCamera, chunkIndex);
    // Update the progress bar in every state, since the pet's marker needs some time to catch up after a flight.
    uiController->progressBar->UpdateAnimalPosUI(tower.Score(), level.lastLevelDistance,
                                                 MARKER_SPEED * Clock::DeltaTime());
}

void JumperControllerV2::UpdateCamPos() {
    // The goal never sinks here, so the camera doesn't follow the pet down in the second half of a
    // jump. RepositionUpdate lowers the goal together with the world.
    cameraGoalY = std::max(cameraGoalY, Animal().Position().y + Preset().jumperCamOffset);
    const Vector3 now = gameCamera->Object()->Position();
    // `vel` carries the camera's speed from one frame to the next, which the smoothing needs. The
    // camera is drawn to x = 0 and keeps its z.
    gameCamera->Object()->SetPosition(Maths::SmoothDamp(now, Vector3(0, cameraGoalY, now.z), vel,
                                                        Preset().cameraMovementSmoothTime, Clock::DeltaTime()));
}

// --- The tower in the world

float JumperControllerV2::GetXPosInGrid(int column) const {
    // The columns spread with the width of the window: an aspect of 2.1 gives 2.1 / 1.4 = 1.5
    // times the platform width. Beyond WIDEST_ASPECT they spread no further.
    const float step = std::min(gameCamera->Aspect(), WIDEST_ASPECT) * Preset().platformWidth / PRESET_ASPECT;
    return step * float(column - JumperTower::CENTRE);
}

Vector3 JumperControllerV2::PlaceOf(int row, int column) const {
    return {GetXPosInGrid(column), Preset().firstOffset + Preset().platformSpacing * float(row), 0};
}

JumperPlatformV2* JumperControllerV2::PlatformAt(int row, int column) const {
    // Slots are stored row by row: with a grid width of 5, slot 2 and column 3 give index 13. The
    // tower is asked first, so a cell that is empty there gives null.
    return tower.At(row, column) ? platforms[tower.Slot(row) * Preset().gridWidth + column].Get() : nullptr;
}

void JumperControllerV2::ShowCell(int row, int column) {
    Ref<JumperPlatformV2>& shown = platforms[tower.Slot(row) * Preset().gridWidth + column];
    // The slot is cleared before the old platform vanishes, and it stays null if the cell is now
    // empty.
    if (shown) std::exchange(shown, nullptr)->Vanish();
    const TowerPlatform* platform = tower.At(row, column);
    if (!platform) return;

    shown = CopyAt(Preset().platformPrefabs[platform->type], PlaceOf(row, column), gridPlatformParent);
    // Test scripts find the safe path by these names.
    if (platform->isCorrectPath) shown->Object()->SetName("Safe" + std::to_string(tower.HeightOf(row)));
    shown->OnCollapse = [this](JumperPlatformV2& which) { return OnPlatformCollapse(which); };
    if (platform->item == PlatformItem::Coin) shown->Carry(*Preset().coinPrefab);
    if (platform->item == PlatformItem::PowerUp) shown->Carry(*Preset().powerupPrefab);
    if (platform->item == PlatformItem::Gift) shown->Carry(*presetController->CurrentGift().prefab);
}

// Adapts the positions of the platforms and the progress bar to a new window size.
void JumperControllerV2::RefreshJumper() {
    // OnEnable registers this method, so a resize may come before OnStart has created the slots.
    // There is nothing to adapt then.
    if (platforms.empty()) return;
    // The remainder gives the column back from the index: 13 % 5 is column 3. The heights don't
    // depend on the window.
    for (size_t i = 0; i < platforms.size(); i++)
        if (platforms[i]) platforms[i]->Object()->SetX(GetXPosInGrid(int(i) % Preset().gridWidth));
    // During a jump only the landing point is corrected, and the flight goes on towards it. A pet
    // that stands is moved at once.
    jumpEnd.x = GetXPosInGrid(tower.AnimalX());
    if (!isJumping) Animal().SetX(jumpEnd.x);
    SetUpProgressBar();
}

void JumperControllerV2::SetUpProgressBar() {
    const float offset = level.giftType == JumperGiftType::PortalEgg ? EGG_MARKER_OFFSET : 0;
    uiController->progressBar->SetUpProgressUI(level.levelTopRow, level.lastLevelDistance, offset);
    // The infinite step puts the marker in its place at once, whereas OnLateUpdate lets it move by
    // at most 2 units in a frame of 0.02 seconds.
    uiController->progressBar->UpdateAnimalPosUI(tower.Score(), level.lastLevelDistance, INFINITY);
}

// Moves the pet, the camera and the platforms down together from time to time, so that their coordinates stay small.
void JumperControllerV2::RepositionUpdate() {
    const float distance = Preset().repositionDistance;
    // Both must be high enough: the camera goal by at least one distance, and the pet at row
    // `gridHeight - 1` or above, such as 19 with a height of 20.
    if (cameraGoalY < distance || tower.AnimalY() < Preset().gridHeight - 1) return;

    tower.Recentre();
    // The stored heights must sink by the same distance as the objects. If `jumpEnd` kept its old
    // value, a running jump would end far above its platform.
    for (float* height : {&cameraGoalY, &jumpStart.y, &jumpEnd.y}) *height -= distance;
    const auto lower = [&](SceneObject* object) { object->SetY(object->Position().y - distance); };
    lower(gameCamera->Object());
    lower(&Animal());
    // Going through the children instead of `platforms` also moves objects that have no slot, such
    // as the effect that TakeGift creates.
    std::ranges::for_each(gridPlatformParent->Children(), lower);
    UpdateBackgroundChunkIndex(chunkIndex + 1);
}

void JumperControllerV2::UpdateBackgroundChunkIndex(int index) {
    chunkIndex = index;
    for (const auto& chunk : chunkList) chunk->SetJumperChunkIndex(index);
}

// --- The end

// Saves the gift immediately, in case the game is closed before the win popup appears.
void JumperControllerV2::TakeGift() {
    if (TrackLevel()) AnalyticsTracker::TrackMinigameLevelCompleted("Jumper", GetLevel());
    // ExitGame passes this on to the portal data.
    giftTaken = true;
    level.AddGift();
    uiController->progressBar->SetGiftboxVisibility(false);
    SoundController::PlaySound(Sounds::BoxOpen);
    presetController->CurrentGift().prefabFX->CopyAt(Animal().Position() + Vector3(0, 0, 0.1f), gridPlatformParent);
    // Taking the gift ends the game on the same path as a fall. With false, the delayed EndGame
    // gets true, which means a win.
    Failed(false);
}

void JumperControllerV2::Failed(bool isFalling) {
    // Only the first end counts. A fall after the gift can't turn the win into a loss or schedule
    // a second result.
    if (jumperState != JumperState::GAMEPLAY) return;
    jumperState = JumperState::FAILED;
    uiController->SetJumpButtonStatus(false);
    uiController->SetBackButtonState(false);
    fell = isFalling;
    if (fell) {
        animalController->PlayAnimation(ZumbleAnimation::BodyPickUp, true, Direction::Neutral);
        SoundController::PlaySound(Sounds::JumperFallDown);
    }
    CallLater(IsPortal() && !fell ? GAME_OVER_PORTAL_TIME : GAME_OVER_TIME,
              [this] { EndGame(!fell, level.jumperLevel); });
}

void JumperControllerV2::WinEndGame(int levelIndex) {
    SoundController::PlaySoundCustomPitch(Sounds::JumperWin, {.pitch = 1});
    jumperState = JumperState::WIN;
    BaseMinigameController::WinEndGame(levelIndex);
}

void JumperControllerV2::SaveHighScore() {
    if (tower.Score() > PlayerDataManager::JumperHighScore()) PlayerDataManager::JumperHighScore.Set(tower.Score());
}

RewardData JumperControllerV2::GenerateRewardData() {
    // The record is saved before it is read below, so a score of 120 against an old record of 100
    // returns 120 for both.
    SaveHighScore();
    AnalyticsTracker::TrackCoinsEarned(NameOf(scene), coinsCollected);
    return {tower.Score(), PlayerDataManager::JumperHighScore(), coinsCollected, playerZumble};
}

void JumperControllerV2::PartialRestart() {
    BaseMinigameController::PartialRestart();
    // Only a failed game is rescued. In other states, the call ends with the work of the base
    // class.
    if (jumperState != JumperState::FAILED) return;
    Animal().SetPosition(jumpEnd);
    tower.Rescue();
    ResetToPlatform(3);
}

void JumperControllerV2::Restart() {
    if (jumperState == JumperState::EXIT) return;
    // This comes before the fade and sets EXIT, so a second press during the fade returns at the
    // check above.
    StopForGood();
    FadeToRestart();
}

void JumperControllerV2::ExitGame() {
    if (jumperState == JumperState::EXIT) return;
    level.UpdatePortalGameData(*portalData, giftTaken);
    // If the request stayed set, the next win popup of basketball would show the tune.
    TempDataManager::Data().CollectingTunesInMinigame = false;
    SoundController::PlaySound(Sounds::ButtonClick);
    StopForGood();
    FadeToRoom();
}

// Stops everything that is still scheduled, such as the popup with the result.
void JumperControllerV2::StopForGood() {
    // EXIT also keeps OnUpdate from handling jumps and the back key while the scene fades out.
    jumperState = JumperState::EXIT;
    StopSequences();
}

void JumperControllerV2::OnDestroy() {
    RegisterStay();
    BaseMinigameController::OnDestroy();
}

// --- For developers

void JumperControllerV2::DebugEndLevel() {
    if (jumperState == JumperState::GAMEPLAY) TakeGift();
}

void JumperControllerV2::AddProgress(int rows) {
    // Except in endless mode, the last distance can't be reached this way: with 90 rows made and a
    // distance of 100, adding 10 is refused and adding 9 is not.
    if (!IsEndlessMode() && tower.RowsMade() + rows >= Preset().levelDistances.back()) return;
    if (!tower.AddProgress(rows)) return;
    // Ten rows count as one background chunk, rounded down: 25 rows raise the index by 2.
    UpdateBackgroundChunkIndex(chunkIndex + rows / 10);
    SetUpProgressBar();
}

}  // namespace Jumper
