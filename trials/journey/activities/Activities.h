// How the child plays each activity. All begin in the activity's scene, however lately it was opened, and end when that
// scene has been left by its own buttons. Each takes a picture of the game at its best, named after the scene.
#pragma once

#include "trials/Child.h"

namespace Activities {

// In the scenes Jumper and Portal: climbs until the level is won, and so earns its toy, box or tune.
void WinJumping(Child& child);
// Scores until so many trophies more stand on the shelf, or the tune is won; takes the presents.
void WinBasketball(Child& child, int trophies);
void WinBattle(Child& child);
// Opens the picture with the tune if there is one, and colours it.
void Colour(Child& child);

void DressUp(Child& child);
void ColourHair(Child& child);
void PaintBody(Child& child);
void GiveName(Child& child);
void DanceOnFloor(Child& child);

}  // namespace Activities
