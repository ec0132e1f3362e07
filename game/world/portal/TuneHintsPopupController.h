// Tells a child who has too few tunes where there are more: in the room, or in a game that it starts for her. The games
// are chosen once, and stay the same until one of them has paid.
#pragma once

#include "game/core/popups/PopupController.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/widgets/AnimatableButton.h"

class TuneHintsPopupController : public PopupController {
public:
    Needed<AnimatableButton> mapButton, jumperButton, basketballButton, drawingButton;
    AUTHORED(PopupController, mapButton, jumperButton, basketballButton, drawingButton)

    // The one among the popups of this scene, or none.
    static TuneHintsPopupController* OfScene();
    // All that a click on the tunes bar does. The room, while it has tunes, takes the place of the second game.
    static void Offer(bool roomHasTunes);

    std::vector<GamesList> GetRandomTuneMinigames() const;  // two, if there are so many
    GamesList GetRandomTuneMinigame() const;
    void SetMinigame(GamesList game) { SetMinigames({game}); }
    void SetMinigames(const std::vector<GamesList>& games);

    void ToggleMapButton(bool shown) { mapButton->Object()->SetShown(shown); }
    SceneEvent& OnMapHintClick() { return mapButton->OnClick; }

protected:
    void OnCreate() override;

private:
    AnimatableButton& ButtonOf(GamesList game) const;
};
