// Tests the whole game with a simulated player. It begins a new game and only uses touches, until it has visited every
// scene and owns every pet and every toy. Each simulated day is one run of the game.
//
//     zumbles-trials journey [FOLDER] [SEED]
//
// The results are in FOLDER/player, the saved game; FOLDER/earlier, earlier saved games; FOLDER/album, screenshots;
// FOLDER/diary.txt; and FOLDER/output.txt, the output of the last run.
#pragma once

#include <span>
#include <string>

namespace Journey {

constexpr const char *PLAYER = "player", *EARLIER = "earlier";

bool Try(std::span<const std::string> words);

}  // namespace Journey
