// The three popups at the end of a minigame. Their buttons speak to the game that is running; how they look stands in
// templates/Minigames.
#pragma once

#include "game/core/popups/PopupController.h"

// Offers to go on with a lost game, for coins.
class PopupWatchAdToContinue : public PopupController {
public:
    static constexpr int COINS_AMOUNT_TO_CONTINUE = 10;  // its button shows the same number

    Ref<Label> levelText;  // may be none
    AUTHORED(PopupController, levelText)

    void InitLevelText(std::string_view text);

    // With too few coins the purse complains, and the offer stands.
    void TrySpendCoins();
    void PartialRestart();
    void UserHideWatchAdPopUp();
    OPERATIONS(TrySpendCoins, UserHideWatchAdPopUp)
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
