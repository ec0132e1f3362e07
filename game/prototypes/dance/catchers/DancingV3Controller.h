// Controls a level of the three catcher games, which differ only in their catcher and their spawners. To win level N,
// the player must catch 5 * N points. Catching a storm cloud loses the game. All three games share the saved level.
#pragma once

#include "engine/ui/ProgressBar.h"
#include "game/core/sound/MusicController.h"
#include "game/minigames/BaseMinigameController.h"
#include "game/prototypes/dance/catchers/Boards.h"
#include "game/prototypes/dance/catchers/SpawnerControllers.h"
#include "sdk/core/save/SavedKey.h"

namespace Catchers {

class DancingV3Controller : public BaseMinigameController {
public:
    static constexpr SavedKey<int> SAVE_KEY{"dancingv3level", 1};

    Needed<Label> levelText;
    Needed<DancingV3PopupWin> winPopup;
    Needed<DancingV3PopupLose> losePopup;
    Needed<ProgressBar> progressBar;
    Needed<SpawnerController> spawnerController;
    Track music = Track::Dancing;
    AUTHORED(BaseMinigameController, levelText, winPopup, losePopup, progressBar, spawnerController, music,
             playerZumble)

    void OnPointCollect();
    void EndGame(bool success);

    int GetLevel() const override { return level; }
    void ShowGameLostPopUp() override { losePopup->Show(playerZumble); }
    void ShowGameWinPopUp() override { winPopup->Show(playerZumble); }

protected:
    void BeginGame() override;
    void WinEndGame(int nextLevel) override;
    void LooseEndGame() override { ShowGameLostPopUp(); }

private:
    int level = 1, caughtCount = 0, targetCount = 0;
    int barTween = -1;
    bool gameInProgress = false;
};

// Controls the catcher game in which the pet jumps left and right to catch falling items.
class DancingV5Controller : public DancingV3Controller {
public:
    AUTHORED(DancingV3Controller)
};

}  // namespace Catchers
