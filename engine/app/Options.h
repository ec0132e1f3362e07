// What the command line asks for. One program serves for playing, for headless runs and for tests.
#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include <glm/vec2.hpp>

#include "engine/system/DateTime.h"

struct Options {
    std::string link;                // what the player tapped elsewhere to get here
    std::filesystem::path data;      // where everything is kept; empty: the player's own folder
    std::filesystem::path script;    // touches and waits that play the game
    std::optional<glm::ivec2> size;  // of the window or the picture
    std::string scene;               // name or number of the scene that follows the first one at once
    std::optional<uint64_t> seed;
    std::optional<DateTime> date;  // the wall clock at the start
    std::string language;          // the player's culture, such as "de-DE"
    bool headless = false;
    bool offline = false;
    bool developer = false;  // opens what must be closed to children
    std::vector<std::pair<std::string, std::string>> choices;

    // Throws BadOption, with a message for whoever typed them.
    static Options Read(std::span<const char* const> words);

    static constexpr size_t LONGEST_LINK = 4096;
};

class BadOption : public std::runtime_error {
    using runtime_error::runtime_error;
};
