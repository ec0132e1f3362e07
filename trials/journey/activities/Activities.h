// How the child plays each activity. All begin in the activity's scene, however lately it was opened, and end when that
// scene has been left by its own buttons. Each takes a picture of the game at its best, named after the scene.
// A lost game is begun anew, and never bought back.
#pragma once

#include "trials/Child.h"

namespace Activities {

// In the scenes Jumper and Portal: climbs until the level is won, and so earns its toy, box or tune.
void WinJumping(Child& child);
// Scores until the next trophy or the tune is won. The shelf in the room gives the presents.
void WinBasketball(Child& child);
// One level, with its coins and its prize.
void WinBattle(Child& child);
// Opens the picture with the tune if there is one, and colours it.
void Colour(Child& child);

// Something from every shelf in view, of which one is bought if the purse allows.
void DressUp(Child& child);
// With another colour than the hair has. A can is only bought when none is open; without coins the hair is washed.
void ColourHair(Child& child);
void PaintBody(Child& child);
// Fills all that is empty on the pet's board.
void GiveName(Child& child);
// Tries the moves and formations in view, until the boombox is won.
void DanceOnFloor(Child& child);

}  // namespace Activities
