#include "game/dance/battle/hud/Tutorial.h"

namespace DancingMinigameV2 {

void Tutorial::SetCorrectButtonEffect(MoveButton* correctButton) {
    HideCorrectButtonEffect();
    button = correctButton;
    if (button) placement = Start(Placing());
}

// Waits a moment before it shows the particles. Otherwise the player wouldn't notice that the same button must be
// tapped again.
Sequence Tutorial::Placing() {
    co_await 0.09;
    correctButtonEffect->startColor = Gradient(button->ButtonColor());
    correctButtonEffect->Object()->Show();
    correctButtonEffect->Play();
}

void Tutorial::HideCorrectButtonEffect() {
    placement.Stop();
    button = nullptr;
    correctButtonEffect->Stop();
    correctButtonEffect->Object()->Hide();
}

// Follow the button each frame, since the row of buttons may still be growing to its full size.
void Tutorial::OnLateUpdate() {
    if (button) correctButtonEffect->Object()->SetPosition(button->Object()->Position());
}

}  // namespace DancingMinigameV2
