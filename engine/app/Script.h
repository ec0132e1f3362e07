// A script that plays the game in place of a player, with one step per line. The game can't tell a script's touches
// from real ones. Put texts with spaces in quotes.
//
//     until shown Intro/Play within 10     # waits for a visible object, at most 10 seconds; 30 if not given.
//                                          # Also: gone OBJECT, scene NAME, saved KEY VALUE
//     tap Intro/Play                       # a visible object, or a pixel: tap 640 360. It is an error if another
//                                          # object takes the touch.
//     wait 1.5                             # seconds
//     drag "Blue egg" to Nest in 1         # within 1 second
//     finger 2 press 100 200               # also: move, lift, tap, drag; finger 0 is the mouse
//     picture room.png                     # saves a screenshot
//
//     note Coins                           # remembers the current value of the saved number "Coins"
//     until risen Coins                    # waits until it is higher than that; also: until fallen Coins
//     type "Blue 7"                        # into the text field that has the focus; also: key Enter, key Backspace
//     set framesPerSecond 30               # changes a setting from here on, as --set does from the start
//     seed 7                               # restarts the random number generator with this seed
//     developer                            # from here on, the game runs as with --developer
//
// Other steps are: back; size 1024x768; minimise, restore; unfocus, focus; link TEXT (opens this link in the running
// game); allow TEXT (an error with this text in the log doesn't end the script); limit SECONDS (of real time, for the
// whole script); quit; kill (ends the process immediately, without saving).
//
// A script may begin in the middle of a game, with saved values that are set before the first scene loads:
//
//     given Coins 100
//     include ../players/first-week.txt    # inserts the lines of another file
//
// `given` has an effect only in a new game. Another script can continue the saved game with the same `--data`. Then
// start both with a `--date`, the second with a later one, because a script's clock runs faster than the real one.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

// The exception's message contains the line number and what failed.
class ScriptError : public std::runtime_error {
    using runtime_error::runtime_error;
};

class Script {
public:
    // One step of the script. The function is called in each frame until it returns true, with the seconds since the
    // step began.
    using Action = std::function<bool(double seconds)>;

    Script() = default;
    // Throws a `ScriptError` for a line that it can't parse.
    Script(const std::string& text, std::string name);
    static Script Read(const std::filesystem::path& file);

    // Saves the values from the script's `given` lines, such as `given Coins 100`. Call it before the first scene
    // loads.
    void Prepare() const;
    // Call it before each frame, with the seconds since the last call.
    void Advance(double seconds);
    bool IsOver() const { return next == steps.size(); }

    // Throws if the script took longer than its limit, or if an error was logged that no `allow` line expects.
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
