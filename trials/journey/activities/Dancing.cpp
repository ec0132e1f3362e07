// How the simulated player plays on the dance floor: it chooses a formation and a move, then the next ones, until the
// time is over.
#include "game/core/save/PlayerDataManager.h"
#include "game/dance/floor/DanceFloorController.h"
#include "trials/journey/activities/Activities.h"
#include "trials/journey/activities/Stay.h"

namespace Activities {
namespace {

// Selects a button that depends on the turn. With three buttons in reach, turns 0 to 5 choose 0,
// 1, 2, 0, 1, 2.
void PickFrom(Child& child, const Disco::ScrollViewButton& menu, size_t turn) {
    auto buttons = menu.ScrollViewContainer()->GetAllInChildren<Disco::MoveSelectButton>();
    // The menu scrolls, so buttons outside the visible part are dropped before the turn is applied
    // to the rest.
    std::erase_if(buttons, [](const auto* button) { return !IsInReach(*button->Object()); });
    if (buttons.empty()) throw TrialFailure(menu.Object()->Path() + " has no button within reach");
    const Ref<Disco::MoveSelectButton> button = buttons[turn % buttons.size()];
    if (!button->IsSelected()) child.Tap(*button->Object());
    // There is no wait after the tap, so the selection must have taken effect when `Tap` returns.
    if (!button->IsSelected()) throw TrialFailure(button->Object()->Path() + " can't be selected");
}

}  // namespace

void DanceOnFloor(Child& child) {
    constexpr size_t TURNS = 6, TURN_OF_PICTURE = 1;
    constexpr double TURN = 4;
    // The turns take 6 times 4 seconds, and these 24 seconds must fit into the dance, or the last
    // choices would find no menu.
    static_assert(TURNS * TURN < Disco::DanceFloorController::DANCE_TIME);
    const auto floor = Arrive<Disco::DanceFloorController>(child);
    // Counted before the dance, because the reward is recognised only by the growth of this
    // number.
    const size_t boomboxes = PlayerDataManager::Boomboxes().size();
    child.Until("the end of the countdown", [&] { return !floor->countdownFade->IsShown(); });
    child.Wait(1.2);
    for (size_t turn = 0; turn < TURNS; turn++) {
        PickFrom(child, *floor->formationsScroller, turn);
        PickFrom(child, *floor->movesScroller, turn);
        child.Wait(TURN);
        if (turn == TURN_OF_PICTURE) TakePicture(child);
    }
    child.Until("the boombox", [&] { return PlayerDataManager::Boomboxes().size() > boomboxes; });
    // The dance floor closes by itself, so no button is tapped here. The reference becomes false
    // once the controller is gone.
    child.Until("the way home", [&] { return !floor; });
}

}  // namespace Activities
