// The journey: one child plays from a fresh start, a sitting each day and by fingers alone, until it has been in every
// scene and has every pet and every toy. Whatever stops it is a dead end of the game.
//
//     zumbles-trials journey [FOLDER] [SEED]
//
// It leaves FOLDER/player, the saved game; FOLDER/earlier, with saved games from along the way; FOLDER/album, with
// pictures; FOLDER/diary.txt; and in FOLDER/output.txt what the game has printed in its last sitting.
#pragma once

#include <span>
#include <string>

namespace Journey {

constexpr const char *PLAYER = "player", *EARLIER = "earlier";

bool Try(std::span<const std::string> words);

}  // namespace Journey
