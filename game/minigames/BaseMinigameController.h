// What leads a minigame, and the one way in which all of them end: a won game shows the win popup; a lost one may be
// bought back for coins, and else shows the lose popup. A game says when it is over (`EndGame`), how it goes on
// (`PartialRestart`) and how it begins anew (`Restart`).
//
// Its scene needs the templates Minigames/Hud, Minigames/Popups and Interface/Fader, and opens the fader itself. The
// home buttons of the popups call `ExitGame` alone, so every game overrides that to really leave.
#pragma once

#include "game/core/flow/BaseActivityController.h"
#include "game/core/popups/PopupController.h"

enum class MinigameType { Jumper, Coloring, Basketball, Dancing, Portal };

class BaseMinigameController : public BaseActivityController {
public:
    MinigameType minigameType = MinigameType::Jumper;
    AUTHORED(BaseActivityController, minigameType)

    // None in a room, and in an activity that is no minigame.
    static BaseMinigameController* MinigameInstance() { return Running<BaseMinigameController>(); }

    // May happen several times in one scene: a game that was bought back can be lost again.
    void EndGame(bool win, int currentLevel);
    void LoadScene(Scenes target, bool reload) override;

    virtual int GetLevel() const = 0;  // as the statistics count it
    virtual std::string GetLevelText() const { return {}; }
    virtual bool ShouldTrackContinueToPlayAnalytics() const { return true; }

    // --- The popups, and what their buttons ask of the game
    void ShowWatchAdPopUp();      // offers to go on, for coins
    void UserHideWatchAdPopUp();  // the offer was turned down
    virtual void ShowGameLostPopUp() { ShowResult(Popups::Lose); }
    virtual void ShowGameWinPopUp() { ShowResult(Popups::Win); }
    virtual void PartialRestart();  // paid for: play goes on where it was lost. Here it only closes the popup
    virtual void Restart();         // here only the click

protected:
    void OnStart() override;

    virtual void BeginGame() {}
    virtual void DisableControls() {}
    virtual void WinEndGame(int level);
    void RecordWin(int level);  // without the popup
    virtual void LooseEndGame();
    virtual RewardData GenerateRewardData() { return {.skinName = playerZumble}; }

    // The two ways out of the scene, both through a black screen.
    void FadeToRoom();
    void FadeToRestart();
    // Tells the statistics of the coins and the seconds of this scene. For `OnDestroy`.
    void RegisterStay() const;

    UnicornTypes playerZumble = UnicornTypes::SmallBlue;  // whom the popups show
    bool levelSuccess = false;                            // a level of this scene was won
    int coinsCollected = 0;
    int adCount = 0;  // continues that an advert paid for

private:
    void ShowResult(Popups type);
};
