// Trials of the whole game, played without a window by a child that is a program: zumbles-trials TRIAL [WORD...]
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

// Left to itself, this sanitizer only prints what it finds, and the trial would pass.
extern "C" const char* __ubsan_default_options() {
    return "halt_on_error=1:print_stacktrace=1";
}

// Gets the words that follow its name; true if the game has stood it.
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
