// What the program says of itself. May be called from any thread; a line is written at once, and listeners hear of it
// on the main thread at the start of the next frame.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

enum class LogKind { Error, Assert, Warning, Log, Exception };

struct LogLine {
    LogKind kind = LogKind::Log;
    std::string text;
    std::string tag;
};

class Log {
public:
    static void Info(std::string_view text, std::string_view tag = "");
    static void Warning(std::string_view text, std::string_view tag = "");
    static void Error(std::string_view text, std::string_view tag = "");
    static void Exception(std::string_view text, std::string_view tag = "");
    static void Write(LogKind kind, std::string_view text, std::string_view tag = "");

    // The same complaint about the same thing is written once in a run.
    static void ErrorOnce(std::string_view text);

    // What went wrong in this run so far, for whoever must judge it at its end.
    static std::vector<LogLine> Errors();
};
