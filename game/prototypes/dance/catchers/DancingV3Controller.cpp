/*
 * Runs one level from the saved number to a win or a loss. The spawners report points and the end
 * of the level through two callbacks, and enough points also end it. The count of caught items is
 * not reset in `BeginGame`, so each attempt needs a freshly loaded scene.
 */
#include "game/prototypes/dance/catchers/DancingV3Controller.h"

#include "game/core/flow/FadeController.h"
#include "game/core/touch/InputManager.h"

namespace Catchers {

static constexpr int POINTS_PER_LEVEL = 5, HIGHEST_LEVEL = 999;
static constexpr float UPDATE_TIME = 0.75f;  // seconds that the progress bar takes to grow when an item is caught

void DancingV3Controller::BeginGame() {
    progressBar->SetValue(0);
    gameInProgress = true;
    // A win at level 999 saves 1000, which is brought back to 999 here.
    level = std::clamp(SAVE_KEY(), 1, HIGHEST_LEVEL);
    targetCount = POINTS_PER_LEVEL * level;
    levelText->SetText("Level " + std::to_string(level));
    spawnerController->Begin(
        level, [this] { OnPointCollect(); }, [this](bool success) { EndGame(success); });
    MusicController::PlaySoundtrack(music);
    FadeController::FadeOut();
}

void DancingV3Controller::OnPointCollect() {
    if (!gameInProgress) return;
    caughtCount++;
    Tween::Cancel(barTween);
    // Starts from the value on display, so quick catches don't make the bar jump. At level 3, the
    // sixth catch moves it towards 6 / 15 = 0.4.
    barTween = Tween::Value(this, progressBar->Value(), float(caughtCount) / float(targetCount), UPDATE_TIME,
                            [this](float share) { progressBar->SetValue(share); });
    if (caughtCount >= targetCount) EndGame(true);
}

void DancingV3Controller::EndGame(bool success) {
    gameInProgress = false;
    spawnerController->Stop();
    InputManager::DisableInput();
    success ? WinEndGame(++level) : LooseEndGame();
}

void DancingV3Controller::WinEndGame(int nextLevel) {
    BaseMinigameController::WinEndGame(nextLevel);
    SAVE_KEY.Set(nextLevel);
    SavedData::SaveSoon();
}

}  // namespace Catchers
