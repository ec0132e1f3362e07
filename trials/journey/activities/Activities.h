// How the child plays each activity. Each function starts when the activity's scene is loaded, and ends when the child
// has left it with the scene's own buttons. It saves a screenshot named after the scene. After a lost game the child
// restarts, and never pays to continue.
#pragma once

#include "trials/Child.h"

namespace Activities {

// Plays the jumping game in the scene Jumper or Portal until a level is won.
void WinJumping(Child& child);
// Scores until the simulated player wins a prize.
void WinBasketball(Child& child);
// Plays one level of the dance battle, and collects its coins and prize.
void WinBattle(Child& child);
// Paints a picture, if possible one with a hidden prize.
void Colour(Child& child);

// Tries on clothes from every visible shelf, and buys one piece if the child has enough coins.
void DressUp(Child& child);
// Dyes the hair in another colour, if possible with an unlocked spray can. Otherwise the child buys a can or, without
// coins, washes the hair.
void ColourHair(Child& child);
void PaintBody(Child& child);
// Chooses the pet's name, favourite colour, hobby, best friend and outfit, as far as they are still missing.
void GiveName(Child& child);
// Tries the visible moves and formations until the simulated player wins the boombox.
void DanceOnFloor(Child& child);

}  // namespace Activities
