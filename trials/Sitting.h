// One run of the game, from the splash screen until the simulated player leaves. Each run has its own process. So the
// process can really be killed, a crash ends only this run, and the next run knows only what was written to the disk.
#pragma once

#include <filesystem>
#include <functional>

#include "engine/app/Options.h"
#include "trials/Child.h"

class Sitting {
public:
    enum class End { Quit, Killed, Failed };

    // The longest time in seconds between a change and the autosave that contains it. The game waits for a second, then
    // saves in the next frame.
    static constexpr double LONGEST_SAVE_DELAY = 1.1;

    struct Plan {
        Options options;               // the game's command-line options; `data` is the folder with the saved game
        std::filesystem::path album;   // folder for screenshots
        std::function<void()> before;  // called before the first scene, while saved values can still be changed
        std::function<void(Child&)> play;
    };

    // Starts the game in a new process, which runs in parallel to the caller. The caller must not have other threads,
    // since `fork` doesn't copy them.
    explicit Sitting(const Plan& plan);
    // Waits until the process has ended. If the run has failed, the reason has been printed by then.
    End WaitForEnd();

    // Kills the game's process, so that nothing more is saved. May only be called by the function `Plan::play`.
    [[noreturn]] static void Kill();

private:
    int process;
};
