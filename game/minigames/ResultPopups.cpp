/*
 * Forwards the buttons of the result popups to the running minigame, which decides what happens
 * next. Only the offer to continue has logic of its own: it takes the coins first and lets the
 * game go on only if the payment succeeded.
 */
#include "game/minigames/ResultPopups.h"

#include "game/economy/CoinsBar.h"
#include "game/minigames/BaseMinigameController.h"

static BaseMinigameController& RunningGame() {
    BaseMinigameController* game = BaseMinigameController::MinigameInstance();
    if (!game)
        throw std::logic_error("The result popup of a minigame only works in a scene with a minigame controller");
    return *game;
}

void PopupWatchAdToContinue::InitLevelText(std::string_view text) {
    if (levelText) levelText->SetText(text);
}

// Checks the coins in every frame, since some may still be flying to the purse when the popup opens.
void PopupWatchAdToContinue::OnUpdate() {
    PopupController::OnUpdate();
    const bool canContinue = CoinsBar::CanBuy(COINS_AMOUNT_TO_CONTINUE);
    continueHint->SetOn(canContinue);
    closeHint->SetOn(!canContinue);
}

void PopupWatchAdToContinue::TrySpendCoins() {
    // Looks up the game before any coins are taken, so a missing controller throws without
    // charging the player. The reason is the minigame's name followed by "_popupContinue".
    const std::string reason = std::string(NameOf(RunningGame().minigameType)) + "_popupContinue";
    if (CoinsBar::TrySpend(COINS_AMOUNT_TO_CONTINUE, reason)) PartialRestart();
}

void PopupWatchAdToContinue::PartialRestart() {
    RunningGame().PartialRestart();
}

void PopupWatchAdToContinue::UserHideWatchAdPopUp() {
    RunningGame().UserHideWatchAdPopUp();
}

void PopupMinigameWin::ExitGame() {
    RunningGame().ExitGame();
}

void PopupMinigameLose::RestartGame() {
    RunningGame().Restart();
}

void PopupMinigameLose::ExitGame() {
    RunningGame().ExitGame();
}
