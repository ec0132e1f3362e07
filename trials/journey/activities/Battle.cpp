// The dance battle: taps the button that pulses.
#include "game/dance/battle/DanceGameController.h"
#include "trials/journey/activities/Activities.h"
#include "trials/journey/activities/Stay.h"

namespace Activities {
namespace {

using namespace DancingMinigameV2;

// Null while no button pulses, so the result also serves as a condition.
const MoveButton* DueButton() {
    for (const MoveButton* button : Scene::FindAll<MoveButton>())
        if (button->IsPulsating()) return button;
    return nullptr;
}

// Plays one round and returns as soon as a result popup is open. Won and lost rounds end alike
// here; `PlayUntilWon` tells them apart.
void DanceLevel(Child& child) {
    constexpr double THINKING = 0.25;
    const auto battle = Arrive<DanceGameController>(child);
    if (battle->tapToStart->IsShown()) child.Tap("Anywhere");
    for (bool hasPicture = false;;) {
        child.Until("the next move", [] { return HasResult() || DueButton(); });
        // The game goes on during this pause, so the result and the due button are both looked up
        // again below instead of being kept from the wait.
        child.Wait(THINKING);
        if (HasResult()) return;
        // `std::exchange` runs only in the epic moment, so an earlier move doesn't use up the
        // round's one picture.
        if (battle->State() == GameState::EpicMoment && !std::exchange(hasPicture, true)) TakePicture(child);
        if (const MoveButton* button = DueButton()) child.Tap(*button->Object());
    }
}

}  // namespace

void WinBattle(Child& child) {
    PlayUntilWon(child, [&] { DanceLevel(child); });
    Leave(child, "Home");
}

}  // namespace Activities
