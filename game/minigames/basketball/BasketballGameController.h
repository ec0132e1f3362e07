// Basketball. The player shoots pets from a cannon at a basket. A pet that scores completes the level and returns to
// the queue; a pet that misses is out. Each game has one of three goals:
//
// - the next trophy, which requires a certain number of levels in one game;
// - a tune, while the player is collecting tunes;
// - the high score, without an end, when the player has won all trophies.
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
    std::vector<int> trophieLevels;  // for each trophy, the number of levels that the player must complete in one game
    std::vector<std::shared_ptr<Artwork>> trophies;  // the image of each trophy
    NeededAsset<PortalData> portalData;
    std::vector<Ref<BasketballBall>> balls;
    std::vector<Ref<SceneObject>> waitingSpots;  // one for each ball; the first one is next to the cannon
    Needed<BasketballCannon> cannon;
    Needed<Basket> basket;
    Needed<BasketballCrowd> crowd;
    Needed<BasketballProgress> progress;
    Needed<SceneObject> leftWall, rightWall;
    Needed<SceneObject> coinHitFX, tuneHitFX;
    Needed<ParticleEffects> particleFx;  // played after a win
    AUTHORED(BaseMinigameController, oneShotData, trophieLevels, trophies, portalData, balls, waitingSpots, cannon,
             basket, crowd, progress, leftWall, rightWall, coinHitFX, tuneHitFX, particleFx)

    static constexpr SavedKey<int> HIGHSCORE_FLAG{"BasketballHighscore"};
    // True until the main room has shown the newest trophy.
    static constexpr SavedKey<bool> SCROLL_TO_TROPHY_FLAG{"scrollToTrophy"};

    static BasketballGameController* BasketballControllerInstance() { return Running<BasketballGameController>(); }

    BasketballGameState State() const { return state; }
    int Score() const { return goal == Goal::Highscore ? endlessLevelCount : currentLevel; }
    int PetsInPlay() const { return int(gameplayBalls.size()); }
    bool HasWonTrophy() const { return goal == Goal::Trophy && isGoalReached; }
    // For developers: removes all trophies and the high score.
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

    void PlaceWalls();
    void ChooseGoal();
    void GatherTeam();
    void InitBalls();
    void PlaceBallsOffScreen();
    void BeginIntro();
    void InitLevel();
    void SetGameState(BasketballGameState newState);
    bool IsPlaying() const;
    void TryCannonEquipAnimal();

    // --- Events of the balls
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
    // The balls that are still in the game, in the order of the queue. The ball that was shot last is at the end.
    std::vector<Ref<BasketballBall>> gameplayBalls;
    int currentLevel = 0;  // index in `oneShotData`, the list of levels
    int endlessLevelCount = 0;
    bool isLevelRewardTaken = false;
    bool isGoalReached = false, isNewHighscore = false;
    float wallDistance = 0;  // distance of each side wall from the middle of the court
    bool canMove = false;    // false while a result popup is shown
};

}  // namespace Basketball
