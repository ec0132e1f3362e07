// The games menu: a tab with games and one with other activities, each shown by an image. Even while the menu is
// closed, it knows which games are new.
#pragma once

#include "game/core/popups/PopupController.h"
#include "game/core/widgets/CurveButtons.h"
#include "game/world/menus/GamesContainerButton.h"

class GamesPopup : public PopupController {
public:
    std::vector<Ref<GamesContainerButton>> games;  // new games are announced in this order
    Needed<AnimatableButtonToggle> gamesButton, activitiesButton;
    Needed<SceneObject> gamesTab, activitiesTab;
    AUTHORED(PopupController, games, gamesButton, activitiesButton, gamesTab, activitiesTab)

    // The menu of the current scene; null if it has none.
    static GamesPopup* OfScene();

    // Leaves the room for this game, even if the menu isn't open.
    void OnGameClick(GamesList game);
    // Switches to the tab with this game's button, and shakes the button. The menu must be open.
    void ShowLockedGame(GamesList game);
    void SetTuneOnMinigame(GamesList game);

    void UnlockConditionChanged(UnlockCondition condition);
    // The image of the first unlocked game that the player has never tried; null if there is none.
    std::shared_ptr<Artwork> TryGetNotifiedGame();

    void SwitchTabGames() { SwitchTab(false); }
    void SwitchTabActivities() { SwitchTab(true); }
    OPERATIONS(SwitchTabGames, SwitchTabActivities)

protected:
    void OnEnable() override;

private:
    void TryInit();
    void SwitchTab(bool toActivities);
    void SwitchToTabOf(const GamesContainerButton* button);
    GamesContainerButton* FirstNotified() const;
    std::vector<GameButton*> GameButtons() const;

    bool isInitialized = false, isLeaving = false;
};
