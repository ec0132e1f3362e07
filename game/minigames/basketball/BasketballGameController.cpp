/*
 * Runs a game as a state machine that `OnUpdate` and the events of the balls drive together. Once
 * `InitBalls` has allowed movement, the first update sends the pets to their spots and prepares
 * the basket; play begins when the basket has arrived. A score pays the reward at once, but the
 * level is counted and the next one prepared only when the pet has come down. `isLevelRewardTaken`
 * marks the time in between, and `gameplayBalls` holds the queue, whose emptiness ends the game.
 */
#include "game/minigames/basketball/BasketballGameController.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "engine/ui/Canvas.h"
#include "game/core/flow/FadeController.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/MusicController.h"
#include "game/economy/CoinsBar.h"
#include "game/minigames/basketball/BasketballAnimalAnimationList.h"
#include "game/minigames/basketball/trophies/TrophyForPopUp.h"

namespace Basketball {

using Game = BasketballGameController;
using GameState = BasketballGameState;

// Passed to `WinEndGame` in place of a level when an endless game ends with a new high score.
static constexpr int LEVEL_OF_NEW_HIGHSCORE = 50;

static float HalfWidthOfView() {
    return Camera::Main()->halfHeight * Camera::Main()->Aspect();
}

void Game::DebugClearData() {
    HIGHSCORE_FLAG.Set(0);
    PlayerDataManager::TrophyLevel.Set(0);
    TrophyForPopUp::ALL_TROPHIES_FLAG.Set(false);
}

// --- Beginning

void Game::OnEnable() {
    Canvas::OnResized->Add(this, &Game::PlaceWalls);
    Canvas::OnResized->Add(this, &Game::PlaceBallsOffScreen);
}
void Game::OnDisable() {
    Canvas::OnResized->Remove(this);
}

void Game::OnStart() {
    BaseMinigameController::OnStart();
    AnalyticsTracker::TrackSceneVisit();
    PlaceWalls();
    GatherTeam();
    InitBalls();
    ChooseGoal();
    MusicController::PlaySoundtrack(Track::Basketball);
    FadeController::FadeOut();
}

// Keeps the walls outside the view. When the window becomes narrower, they stay where they are, since moving inwards
// they could hit a flying pet.
void Game::PlaceWalls() {
    // With a half width of 12 the walls stand at 14. A narrower view of 10 leaves them there, and
    // a wider one of 15 moves them to 17.
    wallDistance = std::max(wallDistance, HalfWidthOfView() + 2);
    leftWall->SetX(-wallDistance);
    rightWall->SetX(wallDistance);
}

void Game::GatherTeam() {
    const std::vector<UnicornTypes> team = BasketballAnimalAnimationList::ChooseTeam(balls.size());
    for (size_t i = 0; i < balls.size(); i++) {
        BasketballBall& ball = *balls[i];
        ball.GetInChildren<JumperAnimalController>()->Init(team[i]);
        for (const auto& other : balls)
            if (other != balls[i]) ball.myCollider->Ignore(other->myCollider);
        // The handlers are added here and not in `InitBalls`, because `PartialRestart` calls that
        // again and each event would then be handled twice.
        ball.OnNextBallMount.Add(this, &Game::MountNextAnimal);
        ball.OnClearShot.Add(this, &Game::TakeLevelReward);
        ball.OnLevelIncrease.Add(this, &Game::InitNewLevel);
        ball.OnRemoveFromStage.Add(this, &Game::RemoveGamePlayBall);
        ball.OnMoveFromScreen.Add(this, &Game::CheckGameState);
    }
}

void Game::InitBalls() {
    // Refills the queue with all the balls, including those that missed before a partial restart.
    gameplayBalls = balls;
    PlaceBallsOffScreen();
    canMove = true;
}

void Game::PlaceBallsOffScreen() {
    // Four balls get the indexes 3, 2, 1 and 0, so the front of the queue waits farthest out.
    int index = 3;
    for (const auto& ball : balls) ball->InitOffSreenPosition(index--, HalfWidthOfView());
}

// A tune takes precedence over a trophy, and the high score is the goal only when no trophy is
// left.
void Game::ChooseGoal() {
    const size_t trophy = size_t(NextTrophy());
    if (PlayerDataManager::SpawnedPortalLockedEgg() || TempDataManager::Data().CollectingTunesInMinigame) {
        goal = Goal::Tune;
        progress->SetTuneTrophy(portalData->spawnTuneInBasketballLevel);
        // The setting counts levels from 1 and the list from 0: for a tune in level 3, the entry
        // with index 2 gets the tune as its reward.
        oneShotData.at(size_t(portalData->spawnTuneInBasketballLevel - 1)).rewardType = RewardType::Tune;
    } else if (trophy < trophies.size()) {
        goal = Goal::Trophy;
        progress->SetTrophy(trophies[trophy], trophieLevels.at(trophy));
        AnalyticsTracker::TrackMinigameLevelStarted(Scene::ActiveName(), GetLevel());
    } else {
        goal = Goal::Highscore;
        progress->SetNoGoal();
    }
}

int Game::NextTrophy() const {
    // The upper limit is one past the last trophy; `ChooseGoal` takes that value to mean that all
    // of them are won.
    return std::clamp(PlayerDataManager::TrophyLevel(), 0, int(trophies.size()));
}

int Game::GetLevel() const {
    return NextTrophy() + 1;
}

// --- Playing

void Game::SetGameState(GameState newState) {
    state = newState;
    // The cannon keeps its own copy of the state and can be aimed only during `Gameplay`, so every
    // change of state must go through here.
    cannon->SetCurrentGameState(newState);
}

bool Game::IsPlaying() const {
    return canMove && state != GameState::Win && state != GameState::Lose && state != GameState::Exit;
}

void Game::OnUpdate() {
    BaseMinigameController::OnUpdate();
    if (!IsPlaying()) return;
    if (state == GameState::Init) {
        BeginIntro();
    } else if (state == GameState::Gameplay) {
        // After a score no pet gets in until the next level, since the one that scored still has
        // to come down.
        if (!isLevelRewardTaken) TryCannonEquipAnimal();
        basket->Swing(Clock::DeltaTime());
    } else if (basket->Travel(Clock::DeltaTime())) {
        SetGameState(GameState::Gameplay);
        isLevelRewardTaken = false;
    } else if (isLevelRewardTaken && basket->IsArrivingSideways()) {
        // Between levels the next pet may already get in while the basket arrives from the side,
        // but it can't be aimed before `Gameplay`. In the first level the flag is still false, so
        // the pet waits for the basket.
        TryCannonEquipAnimal();
    }
}

void Game::BeginIntro() {
    for (size_t i = 0; i < gameplayBalls.size(); i++) {
        gameplayBalls[i]->SetTarget(waitingSpots.at(i));
        gameplayBalls[i]->GoToTarget();
    }
    // This must come before `InitLevel`, which does nothing while the state says that the game is
    // over.
    SetGameState(GameState::Intro);
    InitLevel();
}

void Game::InitLevel() {
    if (!IsPlaying()) return;
    // Winning is tested together with the empty queue and takes precedence over it. `currentLevel`
    // already includes the last basket here, so it equals the size of the list after the final
    // level.
    const bool isWon = isGoalReached || currentLevel >= std::ssize(oneShotData);
    if (isWon || gameplayBalls.empty()) return EndGame(isWon, currentLevel);
    basket->Prepare(oneShotData[size_t(currentLevel)]);
    SetGameState(GameState::LevelTransition);
}

void Game::TryCannonEquipAnimal() {
    if (cannon->State() != ToyState::Empty || gameplayBalls.empty()) return;
    // The pet shot last is at the back, so this keeps a second pet out of the cannon while the
    // first one flies.
    if (gameplayBalls.back()->State() == PetState::InAir) return;
    if (gameplayBalls.front()->State() == PetState::Ready) cannon->BeginEquip(*gameplayBalls.front());
}

// --- Events of the balls

// Moves the queue of pets forward. The pet that was just shot from the cannon becomes the last one.
void Game::MountNextAnimal(BasketballBall& shot) {
    // The others keep their order: if A is shot from A, B, C, the queue becomes B, C, A.
    std::ranges::stable_partition(gameplayBalls, [&](const auto& ball) { return ball.Get() != &shot; });
    for (size_t i = 0; i < gameplayBalls.size(); i++) {
        gameplayBalls[i]->SetTarget(waitingSpots[i]);
        // The shot pet gets its new spot but isn't sent there, because it is still flying.
        if (gameplayBalls[i].Get() != &shot) gameplayBalls[i]->GoToTarget();
    }
}

void Game::TakeLevelReward(Vector3 position) {
    const BasketballReward& reward = *basket->reward;
    const bool isTune = reward.Reward() == RewardType::Tune;
    if (!isTune) {
        coinsCollected += reward.CoinValue();
        CoinsBar::AddCoins(reward.CoinValue(), position);
    }
    (isTune ? tuneHitFX : coinHitFX)->CopyAt(position);
    SoundController::PlaySound(isTune ? Sounds::MusicTunePickUp : Sounds::BoxOpen, {.x = 0});
    SoundController::PlaySound(Sounds::BasketBallNet, {.x = 0});
    crowd->SetHappyState();
    reward.Object()->Hide();
    isLevelRewardTaken = true;
    // Must run before the pet lands, as `TryGiveTrophy` relies on `currentLevel` not counting this
    // basket yet.
    isGoalReached = TryGiveTrophy();
}

void Game::InitNewLevel() {
    if (!IsPlaying()) return;
    CountBasket();
    // An endless game draws its levels at random, so `currentLevel` is no score there;
    // `endlessLevelCount` is.
    if (goal == Goal::Highscore) currentLevel = Random::Shared().Int(0, int(oneShotData.size()) - 1);
    progress->MoveToNewPos();
    InitLevel();
}

void Game::CountBasket() {
    ++(goal == Goal::Highscore ? endlessLevelCount : currentLevel);
    // Equalling the record isn't enough: with a record of 7, the eighth basket is the first to be
    // saved. This applies to trophy and tune games too.
    if (Score() <= HIGHSCORE_FLAG()) return;
    isNewHighscore = true;
    HIGHSCORE_FLAG.Set(Score());
    SavedData::SaveSoon();
}

void Game::RemoveGamePlayBall(BasketballBall& pet) {
    // Must come before `CheckGameState`, which looks for an empty queue. A pet that scores is
    // never removed here, so even a single pet can play on until it misses.
    std::erase_if(gameplayBalls, [&](const auto& ball) { return ball.Get() == &pet; });
    CheckGameState();
    crowd->SetSadState();
}

void Game::CheckGameState() {
    if (IsPlaying() && gameplayBalls.empty()) EndGame(false, currentLevel);
}

// --- The end

// Called whenever a pet scores. If the player has thereby won the game's trophy or tune, saves it immediately and
// returns true; the win popup only appears when the pet has landed. After winning a trophy, the player returns to the
// main room, where the trophy appears on the shelf.
bool Game::TryGiveTrophy() {
    if (goal == Goal::Highscore) return false;
    // `CountBasket` runs only when the pet has come down, so this basket is added here. A trophy
    // for 5 levels is won while `currentLevel` is 4.
    const int baskets = currentLevel + 1;
    if (goal == Goal::Tune) {
        if (baskets != portalData->spawnTuneInBasketballLevel) return false;
        PlayerDataManager::AddTunes(1);
        if (TempDataManager::Data().CollectingTunesInMinigame) TempDataManager::Data().AreTuneGamesSet = false;
        return true;
    }
    if (baskets != trophieLevels.at(size_t(NextTrophy()))) return false;
    SCROLL_TO_TROPHY_FLAG.Set(true);
    TempDataManager::Data().LastRoom = Scenes::Room;
    PlayerDataManager::TrophyLevel.Set(NextTrophy() + 1);
    // `NextTrophy` has already moved on, so it now gives the number that `GetLevel` reported at
    // the start: with 2 trophies won before, both report 3.
    AnalyticsTracker::TrackMinigameLevelCompleted(Scene::ActiveName(), NextTrophy());
    return true;
}

void Game::WinEndGame(int level) {
    BaseMinigameController::WinEndGame(level);
    SoundController::PlaySoundCustomPitch(Sounds::BasketBallWin, {.pitch = 1});
    particleFx->PlayEffects();
}

void Game::LooseEndGame() {
    // An endless game can only end by running out of pets, so a new record turns that loss into a
    // win.
    if (goal == Goal::Highscore && isNewHighscore) return WinEndGame(LEVEL_OF_NEW_HIGHSCORE);
    ShowWatchAdPopUp();
}

void Game::ShowGameLostPopUp() {
    BaseMinigameController::ShowGameLostPopUp();
    SoundController::PlaySound(Sounds::JumperFallDown);
}

RewardData Game::GenerateRewardData() {
    AnalyticsTracker::TrackCoinsEarned("BasketBall", coinsCollected);
    return {.score = Score(), .highscore = HIGHSCORE_FLAG(), .coinsCollected = coinsCollected};
}

void Game::PartialRestart() {
    // `currentLevel` and `coinsCollected` aren't reset in this method, so the player goes on from
    // the level reached, with a full queue.
    BaseMinigameController::PartialRestart();
    if (state == GameState::Exit) return;
    InitBalls();
    BeginIntro();
}

void Game::Restart() {
    BaseMinigameController::Restart();
    SetGameState(GameState::Exit);
    FadeToRestart();
}

void Game::ExitGame() {
    // If a pet has already gone through the basket when the player leaves, the level still counts.
    if (IsPlaying() && state == GameState::Gameplay && isLevelRewardTaken) {
        // The test for `Gameplay` prevents counting twice: during the transition the reward flag
        // is still set, but `InitNewLevel` has already counted the basket.
        CountBasket();
        if (isGoalReached) RecordWin(currentLevel);
    }
    BaseMinigameController::ExitGame();
    TempDataManager::Data().CollectingTunesInMinigame = false;
    SetGameState(GameState::Exit);
    FadeToRoom();
}

void Game::OnDestroy() {
    RegisterStay();
    BaseMinigameController::OnDestroy();
}

}  // namespace Basketball
