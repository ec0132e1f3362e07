// The three popups at the end of a minigame. Their buttons call the controller of the running minigame; their
// appearance is defined in templates/Minigames.
#pragma once

#include "game/core/motion/IdleAnimations.h"
#include "game/core/popups/PopupController.h"

// Offers to continue a lost game for coins. Despite its name, it shows no advert.
class PopupWatchAdToContinue : public PopupController {
public:
    static constexpr int COINS_AMOUNT_TO_CONTINUE = 10;  // must match the text of the popup's button

    Ref<Label> levelText;  // may be null
    // One of them pulsates: `continueHint` if the player has enough coins, otherwise `closeHint`.
    Needed<UIPulsate> continueHint, closeHint;
    AUTHORED(PopupController, levelText, continueHint, closeHint)

    void InitLevelText(std::string_view text);

    // If the player has too few coins, the coins bar pulsates and the popup stays open.
    void TrySpendCoins();
    void PartialRestart();
    void UserHideWatchAdPopUp();
    OPERATIONS(TrySpendCoins, UserHideWatchAdPopUp)

protected:
    void OnUpdate() override;
};

class PopupMinigameWin : public PopupController {
public:
    AUTHORED(PopupController)

    virtual void ExitGame();
    OPERATIONS(ExitGame)
};

class PopupMinigameLose : public PopupController {
public:
    Ref<SceneObject> restartBtn;
    AUTHORED(PopupController, restartBtn)

    void RestartGame();
    void ExitGame();
    OPERATIONS(RestartGame, ExitGame)
};
