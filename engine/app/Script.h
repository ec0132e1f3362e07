// A written visit: a text with one step per line that plays the game instead of a player. Its touches take the same
// path as those of the window, so the game can't tell the difference.
//
//     until shown Intro/Play within 10     # also: gone OBJECT, scene NAME, saved KEY VALUE; 30 seconds if not said
//     tap Intro/Play                       # an object that is seen, or a pixel: tap 640 360
//     wait 1.5
//     drag "Blue egg" to Nest in 1
//     finger 2 press 100 200               # also: move, lift, tap, drag; finger 0 is the mouse
//     picture room.png
//
//     note Coins                           # remembers a saved number, for: until risen Coins, until fallen Coins
//     type "Blue 7"                        # into the field that has the keys; also: key Enter, key Backspace
//     set framesPerSecond 30               # a choice, as --set makes it, from here on
//     seed 7                               # chance begins anew, whatever has drawn from it before
//     developer                            # as --developer, from here on
//
// A visit may begin in the middle of a game. These lines hold from before the first scene, wherever they stand:
//
//     include ../players/first-week.txt    # the lines of another file
//     given Coins 100                      # a saved value
//
// and: back; size 1024x768; minimise, restore; unfocus, focus; link TEXT; allow TEXT (an error that will be logged);
// limit SECONDS (of real time, for the whole visit); quit; kill (the program ends at once, and nobody saves).
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

// Its message contains the line number and what failed.
class ScriptError : public std::runtime_error {
    using runtime_error::runtime_error;
};

class Script {
public:
    // Performs one step. Called once per frame with the seconds since the step began; returns true when the step is
    // done.
    using Action = std::function<bool(double seconds)>;

    // An empty script is done immediately. The other constructor throws a `ScriptError` for a line that it can't parse.
    Script() = default;
    Script(const std::string& text, std::string name);
    static Script Read(const std::filesystem::path& file);

    // Saves the values of the `given` lines. Call it before the first scene.
    void Prepare() const;
    // Call it before each frame, with the seconds since the last call.
    void Advance(double seconds);
    bool IsOver() const { return next == steps.size(); }

    // Throws if the visit took longer than its limit, or if an error was logged that no `allow` line expects.
    void Check(const std::vector<std::string>& errors) const;

    struct Memory;

private:
    struct Step {
        int line;
        Action action;
    };
    void ReadLines(const std::string& text, const std::filesystem::path& file, int includedAt = 0);
    [[noreturn]] void Fail(int line, const std::string& problem) const;

    std::string name;
    std::vector<Step> steps;
    size_t next = 0;
    double time = 0;  // seconds since the current step began
    std::shared_ptr<Memory> memory;
};
