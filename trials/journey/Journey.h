// The journey: the child plays from a new game on, one run per simulated day and only with touches, until it has
// visited every scene and owns every pet and every toy. If it gets stuck, players can get stuck, too.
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
