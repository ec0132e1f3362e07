// The game from its first scene to its end. Nothing of the last run is left when one begins, and nothing of this one
// when it has ended. The program makes one, and so does whoever plays in a child's place.
#pragma once

#include <string>
#include <vector>

#include "engine/app/Options.h"

class Run {
public:
    Run();
    ~Run();
    Run(const Run&) = delete;

    // Once the home folder is settled: the log begins, and everything is set as the options say.
    void Apply(const Options& options);
    // The scene that holds everybody's services always comes first, and the wanted one, if any, follows at once.
    void OpenScenes(const std::string& wanted);
    // Without a window: one frame on the run's own clock. Returns how many seconds it lasted.
    float Step();
    // False if something went wrong while everybody was saving: a reason to look before the next start.
    bool Quit();

    // All that has been logged as an error.
    const std::vector<std::string>& Errors() const { return errors; }

private:
    std::vector<std::string> errors;
};
