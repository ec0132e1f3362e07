// The command line's options. The same program is used for playing, for headless runs and for tests.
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
    std::string link;                // the link with which another program started the game
    std::filesystem::path data;      // folder for saved data, if `--data` sets one
    std::filesystem::path script;    // the script that plays the game, see Script.h
    std::optional<glm::ivec2> size;  // size of the window, or of a headless run's screenshots
    std::string scene;               // name or number of the scene to open right after the first one
    std::optional<uint64_t> seed;
    std::optional<DateTime> date;  // date and time at the start; if empty, the real one
    std::string language;          // such as "de-DE"; decides the language and number formats
    bool headless = false;
    bool offline = false;
    bool developer = false;  // makes functions available that children must not reach
    std::vector<std::pair<std::string, std::string>> settings;

    // Throws `BadOption`, whose message is shown to the user.
    static Options Read(std::span<const char* const> words);

    static constexpr size_t LONGEST_LINK = 4096;
};

class BadOption : public std::runtime_error {
    using runtime_error::runtime_error;
};
