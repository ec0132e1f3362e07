// One run of the game, from the first scene until everything is destroyed. A process can have several runs one after
// the other; no state passes from one to the next. Used by the program and by the simulated players in `trials/`.
#pragma once

#include <string>
#include <vector>

#include "engine/app/Options.h"

class Run {
public:
    Run();
    ~Run();
    Run(const Run&) = delete;

    // Applies the options and opens the log. Call it once the data folder is known.
    void Apply(const Options& options);
    // Opens the first scene, which contains the services of the whole game, and then the scene `wanted`, unless the
    // name is empty.
    void OpenScenes(const std::string& wanted);
    // Runs one frame without a window, on the simulated clock. Returns its length in seconds.
    float Step();
    // Returns false if an error was logged while the game was quitting, for example a failure to save.
    bool Quit();

    // All errors that were logged during this run.
    const std::vector<std::string>& Errors() const { return errors; }

private:
    std::vector<std::string> errors;
};
