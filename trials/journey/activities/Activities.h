// How the child plays each activity. Each function starts when the activity's scene is loaded, and ends when the child
// has left it with the scene's own buttons. It saves a screenshot named after the scene. After a lost game the child
// restarts, and never pays to continue.
#pragma once

#include "trials/Child.h"

namespace Activities {

// In the scenes Jumper and Portal: climbs until it wins the level and thereby a toy, a box or a tune.
void WinJumping(Child& child);
// Scores until it wins the next trophy or tune. The trophy shelf in the room then pays the presents.
void WinBasketball(Child& child);
// Plays one level of the dance battle, and collects its coins and prize.
void WinBattle(Child& child);
// Opens the colouring picture with the hidden tune, or another one if there is no tune, and paints it.
void Colour(Child& child);

// Tries on something from every visible shelf, and buys one item if it has enough coins.
void DressUp(Child& child);
// Dyes the hair in another colour. It buys a spray can only if none is free; without coins it washes the hair.
void ColourHair(Child& child);
void PaintBody(Child& child);
// Makes all choices for the pet's name that are still missing.
void GiveName(Child& child);
// Tries the visible moves and formations until it wins the boombox.
void DanceOnFloor(Child& child);

}  // namespace Activities
