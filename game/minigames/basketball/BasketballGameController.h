// Basketball. Pets are shot from a cannon at a basket; each one that drops through clears a level and queues up again,
// and each one that misses is out. A game is played for one of three things:
//
// - the next trophy, which needs so many levels in one game;
// - a tune, while the player is collecting them;
// - the high score, without end, once all trophies are won.
#pragma once

#include "engine/scene/NeededAsset.h"
#include "game/core/motion/ParticleEffects.h"
#include "game/economy/PortalData.h"
#include "game/minigames/BaseMinigameController.h"
#include "game/minigames/basketball/Basket.h"
#include "game/minigames/basketball/BasketballCannon.h"
#include "game/minigames/basketball/BasketballCrowd.h"
#include "game/minigames/basketball/BasketballProgress.h"
#include "sdk/core/save/SavedKey.h"

namespace Basketball {

class BasketballGameController : public BaseMinigameController {
public:
    std::vector<LevelData> oneShotData;
    std::vector<int> trophieLevels;                  // for each trophy, the levels that win it,
    std::vector<std::shared_ptr<Artwork>> trophies;  // and its picture
    NeededAsset<PortalData> portalData;
    std::vector<Ref<BasketballBall>> balls;
    std::vector<Ref<SceneObject>> waitingSpots;  // one for each, the cannon's neighbour first
    Needed<BasketballCannon> cannon;
    Needed<Basket> basket;
    Needed<BasketballCrowd> crowd;
    Needed<BasketballProgress> progress;
    Needed<SceneObject> leftWall, rightWall;
    Needed<SceneObject> coinHitFX, tuneHitFX;
    Needed<ParticleEffects> particleFx;  // of a win
    AUTHORED(BaseMinigameController, oneShotData, trophieLevels, trophies, portalData, balls, waitingSpots, cannon,
             basket, crowd, progress, leftWall, rightWall, coinHitFX, tuneHitFX, particleFx)

    static constexpr SavedKey<int> HIGHSCORE_FLAG{"BasketballHighscore"};
    static constexpr SavedKey<bool> SCROLL_TO_TROPHY_FLAG{"scrollToTrophy"};  // the room has not shown the newest yet

    static BasketballGameController* BasketballControllerInstance() { return Running<BasketballGameController>(); }

    BasketballGameState State() const { return state; }
    int Score() const { return goal == Goal::Highscore ? endlessLevelCount : currentLevel; }
    int PetsInPlay() const { return int(gameplayBalls.size()); }
    // For developers: no trophy won, and no high score.
    void DebugClearData();
    OPERATIONS(DebugClearData)

    int GetLevel() const override;
    void ShowGameLostPopUp() override;
    void PartialRestart() override;
    void Restart() override;
    void ExitGame() override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

    void DisableControls() override { canMove = false; }
    void WinEndGame(int level) override;
    void LooseEndGame() override;
    RewardData GenerateRewardData() override;

private:
    enum class Goal { Trophy, Tune, Highscore };

    void ChooseGoal();
    void GatherTeam();
    void InitBalls();
    void PlaceBallsOffScreen();
    void BeginIntro();
    void InitLevel();
    void SetGameState(BasketballGameState newState);
    bool IsPlaying() const;
    void TryCannonEquipAnimal();

    // --- What the pets tell
    void MountNextAnimal(BasketballBall& shot);
    void TakeLevelReward(Vector3 position);
    void InitNewLevel();
    void RemoveGamePlayBall(BasketballBall& pet);
    void CheckGameState();

    void CountBasket();
    int NextTrophy() const;
    bool TryGiveTrophy();

    BasketballGameState state = BasketballGameState::Init;
    Goal goal = Goal::Trophy;
    std::vector<Ref<BasketballBall>> gameplayBalls;  // in the order of the queue; who was shot last stands last
    int currentLevel = 0;                            // of `oneShotData`
    int endlessLevelCount = 0;
    bool isLevelRewardTaken = false;
    bool isGoalReached = false, isNewHighscore = false;
    bool canMove = false;  // off while a result shows
};

}  // namespace Basketball
