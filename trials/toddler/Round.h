// One player's folder and some minutes of a toddler, who is put before one scene again and again. A round is a row of
// sittings: each ends with a look at home, with the window's cross or with a kill, and the next one counts what is
// left.
#pragma once

#include <array>

#include "engine/system/Files.h"
#include "trials/toddler/Guard.h"

namespace Toddler {

// All that have a file, the prototypes too.
const std::vector<std::string>& AllScenes();

// What the sittings of a round tell each other, and the trial. It lies in shared memory: plain values only.
struct Diary {
    std::array<double, 64> seconds{};  // of frames that ran, by the scene's place in AllScenes
    int kills = 0, homecomings = 0;
    DateTime now;
    std::optional<Inventory> owed;  // to the next sitting
    bool isOver = false, hasPassed = false;
};

struct Round {
    int number = 0;  // from 1
    uint64_t seed = 0;
    std::string scene;
    std::string player;  // of tests/players; empty for a fresh game
    bool isWinter = false;
    bool isDrawn = false;  // now and then in its first sitting; without a window nothing else draws the screen
    int framesPerSecond = 60;
    double seconds = 0;  // it ends with the first look at home after these

    // The folder is kept if the round fails, or if it is watched: then it tells what it does, and takes pictures.
    void Play(const Path& folder, Diary& diary, bool isWatched) const;
};

std::vector<Round> ShortRounds(int seed);
std::vector<Round> LongRounds(int seed, int hours);

}  // namespace Toddler
