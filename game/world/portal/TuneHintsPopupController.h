// A popup for a player who has too few tunes. Its buttons lead to tunes in the room, or to minigames with a tune as the
// prize. The offered minigames stay the same until the player has won a tune in one of them.
#pragma once

#include "game/core/popups/PopupController.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/widgets/AnimatableButton.h"

class TuneHintsPopupController : public PopupController {
public:
    Needed<AnimatableButton> mapButton, jumperButton, basketballButton, drawingButton;
    AUTHORED(PopupController, mapButton, jumperButton, basketballButton, drawingButton)

    // The popup of the current scene; null if it has none.
    static TuneHintsPopupController* OfScene();
    // Opens the popup. With `roomHasTunes`, one of its two buttons leads to a tune in the room.
    static void Offer(bool roomHasTunes);

    std::vector<GamesList> GetRandomTuneMinigames() const;  // two, or fewer if there aren't enough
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
