// Simulates a player of the jumping game, who taps the side on which the safe path continues.
#include "engine/draw/Screen.h"
#include "game/minigames/jumper/JumperControllerV2.h"
#include "trials/journey/activities/Activities.h"
#include "trials/journey/activities/Stay.h"

namespace Activities {
namespace {

// Jumps row by row until the game leaves its playing state, whether by a win or a loss.
// `PlayUntilWon` then waits for the popup.
void Climb(Child& child) {
    using Jumper::JumperState;
    constexpr int ROW_OF_PICTURE = 4;
    const auto game = Arrive<Jumper::JumperControllerV2>(child);
    const Jumper::JumperTower& tower = game->Tower();
    while (true) {
        child.Until("the pet to land", [&] { return !game->IsJumping(); });
        if (game->State() != JumperState::GAMEPLAY) return;
        // Compares the safe column of the next row with the pet's own. If the pet is in column 1
        // and column 2 is safe, the tap goes near the right edge.
        const bool isRight = tower.SafeColumn(tower.AnimalY() + 1) > tower.AnimalX();
        // Read before the tap, since the check below expects the pet's row to have changed by the
        // time `Tap` returns.
        const int before = tower.HeightOf(tower.AnimalY());
        child.Tap(Screen::Size() * Vector2(isRight ? 0.98f : 0.02f, 0.3f));
        if (tower.HeightOf(tower.AnimalY()) == before) throw TrialFailure("the pet does not jump");
        if (before == ROW_OF_PICTURE) TakePicture(child);
    }
}

}  // namespace

void WinJumping(Child& child) {
    PlayUntilWon(child, [&] { Climb(child); });
    Leave(child, "Home");
}

}  // namespace Activities
