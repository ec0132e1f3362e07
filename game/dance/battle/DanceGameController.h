// Runs the levels of the dance battle. The first level waits for a tap. Each level consists of the opponent's entrance,
// the freestyle phase, the epic moment, five seconds to collect coins, and the win popup. There are no lives and no
// score: the player can only run out of time, and can then pay to continue.
//
// A level is won when the player taps its last move. A player who leaves before the win popup appears keeps the win,
// the reward and the coins.
#pragma once

#include "game/dance/battle/EpicMoment.h"
#include "game/dance/battle/FreestylePhase.h"
#include "game/dance/battle/hud/LevelName.h"
#include "game/dance/battle/levels/LevelSelection.h"
#include "game/dance/battle/rewards/RewardController.h"
#include "game/dance/effects/SequenceCompletedText.h"
#include "game/minigames/BaseMinigameController.h"

namespace DancingMinigameV2 {

// When the player runs out of time, the state stays the same, because the player can pay to continue.
enum class GameState { Start, Idle, FreestylePhase, EpicMoment, End };

class DanceGameController : public BaseMinigameController {
public:
    static constexpr double TIME_AFTER_EPIC_MOMENT = 5;
    // Text of the bar at the top of the screen until the level's title replaces it.
    static constexpr std::string_view LEVEL_TEXT = "Level";

    Needed<LevelSelection> levelSelection;
    Needed<MovesSequence> movesSequence;
    Needed<FreestylePhase> freestylePhase;
    Needed<EpicMoment> epicMoment;
    Needed<CharactersController> charactersController;
    Needed<MovesButtonsController> movesButtonsController;
    Needed<Timer> timer;
    Needed<LevelName> levelName;
    Needed<SequenceCompletedText> praise;
    Needed<RewardController> reward;
    Needed<SceneObject> tapToStart, homeButtonObj;
    bool useSceneEnterCharacterAnim = true;  // the opponent walks in before each level
    AUTHORED(BaseMinigameController, levelSelection, movesSequence, freestylePhase, epicMoment, charactersController,
             movesButtonsController, timer, levelName, praise, reward, tapToStart, homeButtonObj,
             useSceneEnterCharacterAnim)

    // Null while another activity is running.
    static DanceGameController* Instance() { return Running<DanceGameController>(); }

    GameState State() const { return state; }
    const LevelSettings& Level() const { return levelSettings; }
    int GetLevel() const override { return levelSettings.LevelNumber; }
    std::string GetLevelText() const override { return levelName->GetLevelName(); }

    void StartGame();
    void NextLevel();
    void PartialRestart() override;
    void Restart() override;
    void ExitGame() override;
    void ShowGameWinPopUp() override;
    OPERATIONS(StartGame)

protected:
    void BeginGame() override;
    void WinEndGame(int level) override;
    RewardData GenerateRewardData() override;

    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    bool PrepareNextLevel();
    void StartFreestylePhase();
    void StartEpicMoment();
    void SaveWin();
    void EpicMomentCompleted();
    void LevelCompleted();
    void TimerOver();
    void GameOver();
    BattlePhase* CurrentPhase() const;

    GameState state = GameState::Start;
    LevelSettings levelSettings;
    bool isWon = false;
    std::optional<RewardInfo> lastReward;
};

}  // namespace DancingMinigameV2
