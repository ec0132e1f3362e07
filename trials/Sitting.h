// One start of the game, from the splash until the child leaves. Each runs in a process of its own: a kill is a real
// one, a crash ends no more than its sitting, and the next sitting knows only what has reached the disk.
#pragma once

#include <filesystem>
#include <functional>

#include "engine/app/Options.h"
#include "trials/Child.h"

class Sitting {
public:
    enum class End { Quit, Killed, Failed };

    // The game saves a second after the first change, with the frame that follows.
    static constexpr double UNSAVED = 1.1;

    struct Plan {
        Options options;               // as on the command line; `data` is the player's folder
        std::filesystem::path album;   // for pictures, that of a failure too
        std::function<void()> before;  // runs before the first scene, where saved values can still be changed
        std::function<void(Child&)> play;
    };

    // Begins at once, and runs beside the caller and other sittings. The caller must have no other threads.
    explicit Sitting(const Plan& plan);
    // Why one has failed has been printed by then.
    End WaitForEnd();

    // From within `play`: the game ends on the spot, and nobody saves.
    [[noreturn]] static void Kill();

private:
    int process;
};
