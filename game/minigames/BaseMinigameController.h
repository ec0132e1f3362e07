// Base class of all minigame controllers. All minigames end in the same way: after a win, the win popup appears; a lost
// game can be continued for coins, otherwise the lose popup appears. A game reports its end with `EndGame`, continues
// in `PartialRestart` and starts again in `Restart`.
//
// The scene needs the templates Minigames/Hud, Minigames/Popups and Interface/Fader. The screen stays black until the
// derived class calls `FadeController::FadeOut`. The derived class must also override `ExitGame` to leave the scene.
#pragma once

#include "game/core/flow/BaseActivityController.h"
#include "game/core/popups/PopupController.h"

enum class MinigameType { Jumper, Coloring, Basketball, Dancing, Portal };

class BaseMinigameController : public BaseActivityController {
public:
    MinigameType minigameType = MinigameType::Jumper;
    AUTHORED(BaseActivityController, minigameType)

    // Null in rooms, and in activities that aren't minigames.
    static BaseMinigameController* MinigameInstance() { return Running<BaseMinigameController>(); }

    // May be called several times in one scene, since a game that was continued can be lost again.
    void EndGame(bool win, int currentLevel);
    void LoadScene(Scenes target, bool reload) override;

    virtual int GetLevel() const = 0;  // number of the level, for analytics
    virtual std::string GetLevelText() const { return {}; }
    virtual bool ShouldTrackContinueToPlayAnalytics() const { return true; }

    // --- The popups, and what their buttons do
    void ShowWatchAdPopUp();      // offers to continue the game for coins; there is no advert, despite the name
    void UserHideWatchAdPopUp();  // called when the player declines the offer
    virtual void ShowGameLostPopUp() { ShowResult(Popups::Lose); }
    virtual void ShowGameWinPopUp() { ShowResult(Popups::Win); }
    virtual void PartialRestart();  // continues a lost game after the payment; the base class only closes the popup
    virtual void Restart();         // starts the game again; the base class only plays the button's sound

protected:
    void OnStart() override;

    virtual void BeginGame() {}
    virtual void DisableControls() {}
    virtual void WinEndGame(int level);
    void RecordWin(int level);  // like `WinEndGame`, but doesn't show the win popup
    virtual void LooseEndGame();
    virtual RewardData GenerateRewardData() { return {.skinName = playerZumble}; }

    // `FadeToRoom` and `FadeToRestart` fade to black, then open the room or load this scene again.
    void FadeToRoom();
    void FadeToRestart();
    // Reports to analytics how many coins the player has earned in this scene, and how long the player has stayed. Must
    // be called in `OnDestroy`.
    void RegisterStay() const;

    UnicornTypes playerZumble = UnicornTypes::SmallBlue;  // the pet that the popups show
    bool levelSuccess = false;                            // the player has won a level in this scene
    int coinsCollected = 0;
    int adCount = 0;  // always 0, since this game shows no adverts; reported to analytics

private:
    void ShowResult(Popups type);
};
