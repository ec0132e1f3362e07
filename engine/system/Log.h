// What the program says of itself. May be called from any thread; a line is written at once, and listeners hear of it
// on the main thread at the start of the next frame, never while another one is being told.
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
    std::string object;  // that the line is about
    std::string scene;   // active when it was written
    DateTime time;
    // Where in the code: the same text for the same place, each line of it ended. Errors and exceptions bring the calls
    // that led there.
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

    // The same complaint about the same thing is written once in a run.
    static void ErrorOnce(std::string_view text, Place place = Place::current());

    // Called with every line from here on; the number ends it.
    static int Listen(std::function<void(const LogLine&)> listener);
    static void StopListening(int number);

    // For the frame loop and for whoever changes scenes.
    static void TellListeners();
    static void SetScene(std::string_view name);
    // Lines also go into this file; that of the run before stays beside it.
    static void SetFile(const std::string& file);
};
