/*
 * Runs a memory game in which the opponent jumps on a series of pads and the player must repeat
 * it. `GenerateSequence` deals the pads, then `OnUpdate` advances one activity at a time: a jump
 * home, the opponent's show, the first hint or the player's next jump. The landing callbacks
 * change the flags and queues that select the next activity. A completed sequence leads to the
 * next one or to the win, while a wrong pad costs a life and brings new pads.
 */
#include "game/prototypes/dance/pads/DanceGameManager.h"

#include "game/core/flow/FadeController.h"
#include "game/core/flow/SceneCarriers.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/economy/CoinsBar.h"
#include "game/prototypes/dance/levels/DancingLevelsPopup.h"

namespace PadDance {

static constexpr SavedKey<bool> HAS_PLAYED{"DancingMinigameFirstTime"};

// Position and rotation of the hint that points at each pad, in the order of ArrowDirection.
static constexpr struct {
    Vector3 place;
    float turn;
} HINTS[] = {{{-0.5f, -0.62f, -1}, -45}, {{3.5f, -2, -1}, 45}, {{0.75f, -3.3f, -1}, 45}, {{-3.32f, -2.15f, -1}, -45}};

// Used when no carrier has brought a level. It has two rounds of one jump each.
static DancingLevelData MadeUpLevel() {
    return {.level = 1,
            .opponentSkin = UnicornTypes(Random::Shared().Int(0, 11)),
            .playerSkin = UnicornTypes(Random::Shared().Int(0, 29)),
            .levelSpeed = 3,
            .sequence = {1, 1},
            .reward = 10};
}

// --- Beginning

void DanceGameManager::OnStart() {
    MusicController::PlaySoundtrack(Track::Dancing);
    AnalyticsTracker::TrackSceneVisit();
    if (const auto* carrier = PersistantDataLoad::Instance(); carrier && carrier->data) levelData = *carrier->data;
    if (!levelData) levelData = MadeUpLevel();

    playerZumble = levelData->playerSkin;
    player->Init(levelData->playerSkin, levelData->levelSpeed);
    opponent->Init(levelData->opponentSkin, levelData->levelSpeed);
    // Read before the key is set in the next line; otherwise the hint would never appear.
    firstSequence = !HAS_PLAYED();
    HAS_PLAYED.Set(true);
    FadeController::FadeOut();
}

void DanceGameManager::StartGame() {
    // `GenerateSequence` raises `level`, so a repeated call can't deal new pads in the middle of a
    // round.
    if (level < 0) GenerateSequence();
}

void DanceGameManager::GenerateSequence() {
    EnablePads(false);
    // With the lengths {1, 1}, levels 0 and 1 are played, and reaching 2 wins the game.
    if (++level >= std::ssize(levelData->sequence)) return EndGame(true, CURRENT_LEVEL());

    danceSequence.clear();
    playerInputSequence.clear();
    // At least one pad is dealt even for a length of 0, because the steps below read the sequence
    // without checking whether it is empty.
    for (int i = 0; i < std::max(1, levelData->sequence[level]); i++) {
        const auto& pad = RandomHelper::GetRandom(arrows);
        danceSequence.push_back({pad->dir, pad->Object()->Position()});
    }
    // From here on, `OnUpdate` lets the opponent show the sequence.
    displayDanceSequence = canMove = true;
}

// Starts a new sequence with the same length on random pads.
void DanceGameManager::RepeatSequence() {
    // Balances the increment in `GenerateSequence`, so the same entry of the level's sequence is
    // used again.
    level--;
    GenerateSequence();
}

// --- Jumping

void DanceGameManager::OnUpdate() {
    BaseMinigameController::OnUpdate();
    if (gameEnd) return GoToRoom();
    if (!canMove) return;
    // Comes before the opponent's turn: after a mistake, the new sequence is already dealt while
    // the player's pet still has to get home.
    if (jumpingBackUnicorn) return StepHome();
    if (displayDanceSequence) return StepOpponent();
    if (std::exchange(firstSequence, false)) return ShowHint();
    if (!playerInputSequence.empty()) StepPlayer();
}

// Only records the jump. `StepHome` carries it out from `OnUpdate`, and `onHome` runs on arrival.
void DanceGameManager::JumpBack(JumpingUnicorn* pet, std::function<void()> onHome) {
    jumpingBackUnicorn = pet;
    onJumpBackComplete = std::move(onHome);
}

void DanceGameManager::StepHome() {
    const auto arrive = [this] {
        jumpingBackUnicorn = nullptr;
        // The callback is taken out before it runs, so if it requests another jump home, the new
        // callback isn't erased.
        std::exchange(onJumpBackComplete, {})();
    };
    JumpingUnicorn& pet = *jumpingBackUnicorn;
    pet.PerformJump(pet.Object()->Position(), pet.StartingPos(), arrive, true);
}

void DanceGameManager::StepOpponent() {
    const auto land = [this] {
        AnimateJumPad(danceSequence[index].dir, DanceArrowState::Opponent);
        // The opponent walks through the sequence by index and leaves it intact, since the
        // player's landings are compared with it and remove its entries.
        if (++index < danceSequence.size()) return;
        displayDanceSequence = false;
        index = 0;
        // The pads accept touches only once the opponent is home.
        JumpBack(opponent, [this] { EnablePads(true); });
    };
    opponent->PerformJump(opponent->Object()->Position(), danceSequence[index].pos, land, false);
}

void DanceGameManager::ShowHint() {
    const auto& [place, turn] = HINTS[int(danceSequence.front().dir)];
    hint->SetPosition(place);
    hint->SetLocalTurn(turn);
    hint->Show();
}

// Touches are queued, so the player can tap several pads ahead while the pet is still jumping.
// Touches during a jump home or the opponent's show are dropped.
void DanceGameManager::ArrowTouched(ArrowDirection dir, Vector3 pos) {
    if (jumpingBackUnicorn || displayDanceSequence) return;
    SoundController::PlaySound(Sounds::ButtonClick);
    playerInputSequence.push_back({dir, pos});
}

void DanceGameManager::StepPlayer() {
    const auto land = [this] {
        const ArrowDirection tapped = playerInputSequence.front().dir;
        // Must happen before the landing is handled: a mistake makes `RepeatSequence` clear this
        // queue, and removing an entry from an empty queue is undefined.
        playerInputSequence.pop_front();
        const bool isCorrect = tapped == danceSequence.front().dir;
        AnimateJumPad(tapped, isCorrect ? DanceArrowState::Correct : DanceArrowState::Wrong);
        isCorrect ? LandCorrectly() : LandWrongly();
    };
    hint->Hide();
    player->PerformJump(player->Object()->Position(), playerInputSequence.front().pos, land, false);
}

void DanceGameManager::LandCorrectly() {
    danceSequence.pop_front();
    SoundController::PlaySound(Sounds::DanceLandCorrect);
    SoundController::PlaySound(Sounds::DanceCrowdCheer);
    if (!danceSequence.empty()) return;
    starEffect->CopyAt(player->Object()->Position());
    // Touches beyond the end of the sequence may still be queued. They wait during the jump home,
    // and dealing the next sequence clears them.
    JumpBack(player, [this] { GenerateSequence(); });
}

// Called when the player's pet has landed on a wrong pad. After the last life, the pet stays there until the player
// pays to continue.
void DanceGameManager::LandWrongly() {
    // The decremented count is the index of the last visible heart: going from 3 lives to 2 hides
    // heart 2.
    hearts.at(--lives)->Hide();
    smokeEffect->CopyAt(player->Object()->Position());
    SoundController::PlaySound(Sounds::DanceLandIncorrect);
    SoundController::PlaySound(Sounds::DanceCrowdBoo);
    JumpBack(player, [this] { EnablePads(false); });
    lives > 0 ? RepeatSequence() : EndGame(false, CURRENT_LEVEL());
}

void DanceGameManager::AnimateJumPad(ArrowDirection dir, DanceArrowState state) {
    const auto pad = std::ranges::find_if(arrows, [dir](const auto& each) { return each->dir == dir; });
    if (pad == arrows.end()) return;
    (*pad)->AnimatedPress();
    (*pad)->ChangeSprites(state);
}

void DanceGameManager::EnablePads(bool enable) {
    for (const auto& pad : arrows) pad->EnableTouching(enable);
}

// --- The end of a level

void DanceGameManager::DisableControls() {
    // Stops every jump in `OnUpdate`, including a jump home, until `GenerateSequence` sets the
    // flag again.
    canMove = false;
    EnablePads(false);
}

void DanceGameManager::WinEndGame(int currentLevel) {
    SoundController::PlaySound(Sounds::DanceWin);
    coinsCollected = levelData->reward;
    CoinsBar::AddCoins(coinsCollected);
    // Only a win in the highest unlocked level opens the next one. If that is 4, winning 4 saves
    // 5, while replaying 2 changes nothing.
    if (currentLevel == levelData->level) CURRENT_LEVEL.Set(++currentLevel);
    MISTAKES[levelData->level].Set(LIVES - lives);
    SavedData::SaveSoon();
    BaseMinigameController::WinEndGame(currentLevel);
}

void DanceGameManager::LooseEndGame() {
    SoundController::PlaySound(Sounds::DanceLoose);
    ShowWatchAdPopUp();
}

// The coins were already added in `WinEndGame`; here they are only reported.
RewardData DanceGameManager::GenerateRewardData() {
    AnalyticsTracker::TrackCoinsEarned("Dance", coinsCollected);
    return {.coinsCollected = coinsCollected, .skinName = playerZumble};
}

void DanceGameManager::PartialRestart() {
    BaseMinigameController::PartialRestart();
    lives = LIVES;
    for (const auto& heart : hearts) heart->Show();
    // If the pet is still on the wrong pad, its recorded jump home comes first, then the opponent
    // shows the new pads.
    RepeatSequence();
}

void DanceGameManager::Restart() {
    BaseMinigameController::Restart();
    FadeToRestart();
}

void DanceGameManager::ExitGame() {
    BaseMinigameController::ExitGame();
    // Makes `OnUpdate` call `GoToRoom` on each update from now on, whatever `canMove` says.
    gameEnd = true;
    // Must be requested before the room loads, because the room checks this wish once at its
    // start.
    DancingLevelsPopup::OpenInNextRoom();
    FadeToRoom();
}

}  // namespace PadDance
