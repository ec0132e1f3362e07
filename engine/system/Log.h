// The log. Callable from any thread. A line is written immediately; listeners are called with it on the main thread at
// the start of the next frame.
#pragma once

#include <functional>
#include <source_location>
#include <string>
#include <string_view>

#include "engine/system/DateTime.h"

enum class LogKind { Error, Assert, Warning, Log, Exception };

struct LogLine {
    LogKind kind = LogKind::Log;
    std::string text;
    std::string tag;
    std::string object;  // path of the object that the line is about
    std::string scene;   // the scene that was active when the line was written
    DateTime time;
    // The place in the code, as text; each of its lines ends with a line break. For errors and exceptions it also
    // contains the call stack.
    std::string place;
};

class Log {
public:
    using Place = std::source_location;

    static void Info(std::string_view text, std::string_view tag = "", std::string_view object = "",
                     Place place = Place::current());
    static void Warning(std::string_view text, std::string_view tag = "", std::string_view object = "",
                        Place place = Place::current());
    static void Error(std::string_view text, std::string_view tag = "", std::string_view object = "",
                      Place place = Place::current());
    static void Exception(std::string_view text, std::string_view tag = "", std::string_view object = "",
                          Place place = Place::current());
    static void Write(LogKind kind, std::string_view text, std::string_view tag = "", std::string_view object = "",
                      Place place = Place::current());

    // Logs an error only the first time in a run of the game; later calls with the same text do nothing.
    static void ErrorOnce(std::string_view text, Place place = Place::current());

    // Calls the listener with every further line. Returns a number for `StopListening`.
    static int Listen(std::function<void(const LogLine&)> listener);
    static void StopListening(int number);

    // Passes new lines to the listeners. Called by the frame loop and when the scene changes.
    static void TellListeners();
    static void SetScene(std::string_view name);
    // Writes all further lines also to this file. The file of the previous start is kept next to it, with "-before" in
    // its name.
    static void SetFile(const std::string& file);
};
