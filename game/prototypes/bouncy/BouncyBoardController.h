// The bouncy-ball board: balls fall from a moving dispenser, and a pet jumps from lane to lane to catch them. Each
// missed ball costs a life. The player wins by catching enough balls, and loses with the last life. After a win, the
// next game has two more lanes, and after a loss two fewer.
#pragma once

#include "engine/draw/text/Label.h"
#include "game/core/flow/Singleton.h"
#include "game/core/widgets/AnimatableButton.h"
#include "game/prototypes/bouncy/BallSpawner.h"
#include "game/prototypes/bouncy/BounceAnimalBehaviour.h"

namespace Zumbles_temp {

class BouncyLife : public Component {
public:
    AUTHORED(Component)
    Ref<Particles> particle;

    void Appear() { ScaleTo(1, Ease::OutBack); }
    void Disappear() { ScaleTo(0, Ease::InBack); }
    void PlayParticles();

private:
    void ScaleTo(float scale, Ease ease);
};

class LivesController : public Singleton<LivesController> {
public:
    // At most five lives. A player who has missed five balls can't win any more, so the last life must be lost by then,
    // else the game would never end.
    std::vector<Needed<BouncyLife>> lives;
    Ref<Particles> particle;
    AUTHORED(Singleton, lives, particle)

    Event<> OnLivesLost;

    void LoseLive();
    void GainLive();
    int Count() const { return currentLivesCount; }

protected:
    void OnCreate() override;

private:
    int currentLivesCount = 0;
};

class BouncyScore : public Singleton<BouncyScore> {
public:
    Needed<Label> current, target;
    AUTHORED(Singleton, current, target)

    void SetTargetScore(int score) { target->SetText("/ " + std::to_string(score)); }
    void SetCurrentScore(int score) { current->SetText(std::to_string(score)); }
};

class BouncyEndGameCanvas : public Component {
public:
    Needed<SceneObject> winCanvas, loseCanvas, basics;
    Needed<AnimatableButton> restartBtn;
    AUTHORED(Component, winCanvas, loseCanvas, basics, restartBtn)

    void ShowWinCanvas() { Show(*winCanvas); }
    void ShowLoseCanvas() { Show(*loseCanvas); }
    static void Restart() { Scene::Load("MG_BOUNCYBALLZ"); }

protected:
    void OnCreate() override { restartBtn->AddTriggerAction(this, Restart); }

private:
    void Show(SceneObject& panel);
};

class BouncyBoardController : public Singleton<BouncyBoardController> {
public:
    Needed<BallSpawner> spawner;
    Needed<BounceAnimalBehaviour> animal;
    Needed<BouncyEndGameCanvas> canvas;
    AUTHORED(Singleton, spawner, animal, canvas)

    static bool GameInProgress() { return Instance() && Instance()->gameInProgress; }
    void EndGameWin() { EndGame(true); }
    void EndGameLost() { EndGame(false); }

protected:
    void OnStart() override;

private:
    void BeginGame();
    void HandleBallCollect();
    void HandleLiveLoss();
    void EndGame(bool win);

    int currentScore = 0, targetScore = 0;
    bool gameInProgress = false;
};

}  // namespace Zumbles_temp
