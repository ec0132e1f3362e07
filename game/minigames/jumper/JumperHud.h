// The user interface of the jumping game: the buttons, the hint at the start, the score, and a progress bar on which a
// small pet climbs towards the gift.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/draw/text/Label.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"
#include "game/minigames/jumper/JumperLevel.h"

namespace Jumper {

class JumperProgressBar : public Component {
public:
    Needed<Rectangle> rectProgress, rectAnimal, rectGift;
    // Icons for the three possible prizes at the top of the tower. Only one of them is visible.
    Needed<SceneObject> gift, egg, tune;
    Needed<Particles> progressParticles;
    float stopParticlesDelay = 0.3f;
    AUTHORED(Component, rectProgress, rectAnimal, rectGift, gift, egg, tune, progressParticles, stopParticlesDelay)

    void SetGiftType(JumperGiftType type);
    // Places the gift's icon on the progress bar. The gift is in row `levelTop`, and the full bar stands for
    // `lastLevelTop` rows.
    void SetUpProgressUI(int levelTop, int lastLevelTop, float offset);
    void UpdateAnimalPosUI(int score, int lastLevelTop, float maxDelta);
    void SetGiftboxVisibility(bool shown) { rectGift->Object()->SetShown(shown); }

    void PlayProgressParticles();
    void StopProgressParticles();  // stops the particles after `stopParticlesDelay` seconds
    void StopParticles() { progressParticles->Stop(); }
    OPERATIONS(PlayProgressParticles, StopProgressParticles, StopParticles)

private:
    float HeightOf(int rows, int lastLevelTop) const;

    SequenceHandle pendingStop;
};

// The two jump buttons only show the player where to touch: the game controller handles all touches itself.
class JumperUIController : public Component {
public:
    Needed<Rectangle> backButton;
    Needed<SceneObject> btnLeft, btnRight;
    Needed<JumperProgressBar> progressBar;
    Needed<SceneObject> textStartGame;  // the hint at the start
    Needed<Label> textScore;
    Ref<Rectangle> cheats;  // the developers' buttons
    AUTHORED(Component, backButton, btnLeft, btnRight, progressBar, textStartGame, textScore, cheats)

    bool IsProgressDisabled() const { return !progressBar->Object()->IsShownItself(); }
    void DisableProgressUI() { progressBar->Object()->Hide(); }

    void SetBackButtonState(bool shown) { backButton->Object()->SetShown(shown); }
    // Whether the pixel is on a button that isn't for jumping.
    bool IsOnOtherButton(Vector2 pixel) const;
    void SetJumpButtonStatus(bool shown);
    // Moves the hint to the button for this direction.
    void PlaceStartText(int direction) { textStartGame->SetParent(direction < 0 ? btnLeft : btnRight, false); }
    void TryRemoveStartText() { textStartGame->Hide(); }
    void SetTextScore(int score) { textScore->SetText(std::to_string(score)); }
};

}  // namespace Jumper
