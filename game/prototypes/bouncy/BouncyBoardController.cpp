/*
 * Keeps the score and the lives of a game and decides when it ends. `OnStart` connects the events
 * and builds the lanes before the first ball is released. A caught ball raises the score, and a
 * ball on the floor takes a life through `LivesController`, whose `OnLivesLost` leads back to
 * `EndGame`. Both ways to end also set the number of lanes for the next game.
 */
#include "game/prototypes/bouncy/BouncyBoardController.h"

#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/sound/SoundController.h"

namespace Zumbles_temp {

constexpr int SPARE_BALLS = 5, FEWEST_LANES = 3;
// This is not a member of the controller, because it must outlast the scene, which `Restart` loads
// anew.
static PerRun<int> difficulty{FEWEST_LANES};  // number of lanes in the next game

void BouncyLife::PlayParticles() {
    ParticlesPlayer::PlayParticlesSimple(particle, Object()->Position(), Object()->Parent());
}

void BouncyLife::ScaleTo(float scale, Ease ease) {
    PlayParticles();
    // Ends a change of size that is still running, so that two of them don't pull the life in
    // different directions.
    Tween::Cancel(Object());
    Tween::Scale(Object(), scale, 0.5f, {.ease = ease});
}

void LivesController::OnCreate() {
    Singleton::OnCreate();
    currentLivesCount = int(lives.size());
    for (const auto& life : lives) life->particle = particle;
}

void LivesController::LoseLive() {
    // Without this, the index below would become -1.
    if (currentLivesCount == 0) return;
    // The lowered count is also the index of the life that goes: with 3 lives, the count becomes 2
    // and `lives[2]` disappears.
    if (--currentLivesCount == 0) OnLivesLost();
    lives[currentLivesCount]->Disappear();
}

void LivesController::GainLive() {
    // The reverse of `LoseLive`: with a count of 2, `lives[2]` appears and the count becomes 3. A
    // full row stays as it is.
    if (currentLivesCount < int(lives.size())) lives[currentLivesCount++]->Appear();
}

void BouncyEndGameCanvas::Show(SceneObject& panel) {
    panel.Show();
    basics->Show();
    basics->SetLocalScale(0);
    Tween::Scale(basics, 1, 0.3f, {.ease = Ease::OutBack});
}

void BouncyBoardController::OnStart() {
    // With the default 20 balls, the player needs 15.
    targetScore = spawner->spawnCount - SPARE_BALLS;
    BouncyScore::Instance()->SetTargetScore(targetScore);
    LivesController::Instance()->OnLivesLost.Add(this, &BouncyBoardController::EndGameLost);
    animal->OnBallCollect.Add(this, &BouncyBoardController::HandleBallCollect);
    // The lanes come first, because their width becomes the width of the pet's box.
    animal->Initialize(RailsController::Instance()->InitializeRails(difficulty));
    BeginGame();
}

void BouncyBoardController::BeginGame() {
    spawner->OnBallDestroy.Add(this, &BouncyBoardController::HandleLiveLoss);
    spawner->BeginSpawn();
    gameInProgress = true;
}

void BouncyBoardController::HandleBallCollect() {
    // Balls that are still falling when the game ends no longer count.
    if (!gameInProgress) return;
    SoundController::PlaySound(Sounds::CoinPickUp);
    BouncyScore::Instance()->SetCurrentScore(++currentScore);
    if (currentScore >= targetScore) EndGameWin();
}

void BouncyBoardController::HandleLiveLoss() {
    if (!gameInProgress) return;
    SoundController::PlaySound(Sounds::NotEnough);
    LivesController::Instance()->LoseLive();
}

void BouncyBoardController::EndGame(bool win) {
    gameInProgress = false;
    // Steps of two keep the number odd, as the lanes need: a win turns 3 into 5, a loss turns 5
    // into 3, and 3 is the lowest.
    difficulty = std::max(FEWEST_LANES, difficulty + (win ? 2 : -2));
    spawner->StopSpawn();
    SoundController::PlaySound(win ? Sounds::BasketBallWin : Sounds::MachineNegative);
    win ? canvas->ShowWinCanvas() : canvas->ShowLoseCanvas();
}

}  // namespace Zumbles_temp
