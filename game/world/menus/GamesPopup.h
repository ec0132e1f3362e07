// The menu behind the room's games button: a tab of games and a tab of other things to do, with a picture for each. It
// answers what is new in it while it is closed, too.
#pragma once

#include "game/core/popups/PopupController.h"
#include "game/core/widgets/CurveButtons.h"
#include "game/world/menus/GamesContainerButton.h"

class GamesPopup : public PopupController {
public:
    std::vector<Ref<GamesContainerButton>> games;  // what is new is told in this order
    Needed<AnimatableButtonToggle> gamesButton, activitiesButton;
    Needed<SceneObject> gamesTab, activitiesTab;
    AUTHORED(PopupController, games, gamesButton, activitiesButton, gamesTab, activitiesTab)

    // The one among the popups of this scene, or none.
    static GamesPopup* OfScene();

    // Leaves the room for a game, whether or not the menu is open.
    void OnGameClick(GamesList game);
    // In the open menu: turns to the game's button and shakes it.
    void ShowLockedGame(GamesList game);
    void SetTuneOnMinigame(GamesList game);

    void UnlockConditionChanged(UnlockCondition condition);
    // The picture of the first thing that is open and was never tried, or none.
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
