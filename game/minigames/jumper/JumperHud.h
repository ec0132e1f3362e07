// What lies over the jumping game: the buttons, the hand that shows how to begin, the score, and a bar on which a small
// pet climbs towards the gift.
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
    Needed<SceneObject> gift, egg, tune;  // in the gift's marker
    Needed<Particles> progressParticles;
    float stopParticlesDelay = 0.3f;
    AUTHORED(Component, rectProgress, rectAnimal, rectGift, gift, egg, tune, progressParticles, stopParticlesDelay)

    void SetGiftType(JumperGiftType type);
    // The whole bar stands for `lastLevelTop` rows.
    void SetUpProgressUI(int levelTop, int lastLevelTop, float offset);
    void UpdateAnimalPosUI(int score, int lastLevelTop, float maxDelta);
    void SetGiftboxVisibility(bool shown) { rectGift->Object()->SetShown(shown); }

    void PlayProgressParticles();
    void StopProgressParticles();  // in a moment
    void StopParticles() { progressParticles->Stop(); }
    OPERATIONS(PlayProgressParticles, StopProgressParticles, StopParticles)

private:
    float HeightOf(int rows, int lastLevelTop) const;

    SequenceHandle pendingStop;
};

// The two jump buttons only show where to press: the game hears every touch by itself.
class JumperUIController : public Component {
public:
    Needed<Rectangle> backButton;
    Needed<SceneObject> btnLeft, btnRight;
    Needed<JumperProgressBar> progressBar;
    Needed<SceneObject> textStartGame;  // the hint
    Needed<Label> textScore;
    Ref<Rectangle> cheats;  // the developers' buttons
    AUTHORED(Component, backButton, btnLeft, btnRight, progressBar, textStartGame, textScore, cheats)

    bool IsProgressDisabled() const { return !progressBar->Object()->IsShownItself(); }
    void DisableProgressUI() { progressBar->Object()->Hide(); }

    void SetBackButtonState(bool shown) { backButton->Object()->SetShown(shown); }
    // On one that is not for jumping.
    bool IsOnOtherButton(Vector2 pixel) const;
    void SetJumpButtonStatus(bool shown);
    // On the button of that direction.
    void PlaceStartText(int direction) { textStartGame->SetParent(direction < 0 ? btnLeft : btnRight, false); }
    void TryRemoveStartText() { textStartGame->Hide(); }
    void SetTextScore(int score) { textScore->SetText(std::to_string(score)); }
};

}  // namespace Jumper
