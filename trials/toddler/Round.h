// A round of the toddler's trial: several minutes of random input, mostly in one scene. The game is sometimes closed or
// killed and then started again, and must not lose anything.
#pragma once

#include <array>

#include "engine/system/Files.h"
#include "trials/toddler/Guard.h"

namespace Toddler {

// All scenes that have a file, including the prototypes.
const std::vector<std::string>& AllScenes();

// Results that the processes of a trial share. They are in shared memory, so this struct contains only plain values.
struct Diary {
    std::array<double, 64> seconds{};  // simulated seconds per scene, by its index in `AllScenes`
    int kills = 0, homecomings = 0;
    DateTime now;
    std::optional<Inventory> owed;  // what the player must still own when the next run starts
    bool isOver = false, hasPassed = false;
};

struct Round {
    int number = 0;  // counted from 1
    uint64_t seed = 0;
    std::string scene;
    std::string player;  // the name of a file in tests/players without ".txt"; empty for a new game
    bool isWinter = false;
    // whether a few frames of the first run are drawn; drawing is slow, so many rounds draw none
    bool isDrawn = false;
    int framesPerSecond = 60;
    double seconds = 0;  // minimum duration

    // The folder is kept if the round fails or `isWatched` is set. A watched round also prints its actions and takes
    // screenshots.
    void Play(const Path& folder, Diary& diary, bool isWatched) const;
};

std::vector<Round> ShortRounds(int seed);
std::vector<Round> LongRounds(int seed, int hours);

}  // namespace Toddler
