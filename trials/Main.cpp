// Trials play the whole game without a window, with simulated players: zumbles-trials TRIAL [ARGUMENT...]
#include <iostream>
#include <map>
#include <span>

#include "engine/app/Program.h"
#include "engine/scene/Assets.h"
#include "engine/system/Startup.h"
#include "game/Services.h"
#include "trials/Child.h"
#include "trials/damage/Damage.h"
#include "trials/journey/Journey.h"
#include "trials/toddler/Toddler.h"

// By default the undefined-behaviour sanitizer only prints errors. With these options it also makes the trial fail.
extern "C" const char* __ubsan_default_options() {
    return "halt_on_error=1:print_stacktrace=1";
}

// Receives the command line's remaining arguments. Returns true if the trial has passed.
using Trial = bool (*)(std::span<const std::string> words);

static const std::map<std::string, Trial> TRIALS = {
    {"damage", Damage::Try},
    {"journey", Journey::Try},
    {"toddler", Toddler::Try},
};

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    const auto trial = words.empty() ? TRIALS.end() : TRIALS.find(words[0]);
    if (trial == TRIALS.end()) {
        std::cerr << "Which trial?";
        for (const auto& [name, _] : TRIALS) std::cerr << " " << name;
        std::cerr << std::endl;
        return 2;
    }
    Startup::Use(Services);
    Assets::SetFolder(ContentFolder());
    try {
        return trial->second(std::span(words).subspan(1)) ? 0 : 1;
    } catch (const std::exception& problem) {
        std::cerr << problem.what() << std::endl;
        return 1;
    }
}
