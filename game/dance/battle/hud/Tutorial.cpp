#include "game/dance/battle/hud/Tutorial.h"

namespace DancingMinigameV2 {

void Tutorial::SetCorrectButtonEffect(MoveButton* correctButton) {
    HideCorrectButtonEffect();
    button = correctButton;
    if (button) placement = Start(Placing());
}

// After a blink, so that the same button twice is seen to be asked for twice.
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

// The row of buttons may still be growing.
void Tutorial::OnLateUpdate() {
    if (button) correctButtonEffect->Object()->SetPosition(button->Object()->Position());
}

}  // namespace DancingMinigameV2
