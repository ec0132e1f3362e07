// Writes log messages of the analytics service VemraPulse. They are only shown in the debug console, under "SDK
// Debugging Logs". The text "{0}" in `format` is replaced by the first argument.
#pragma once

#include "sdk/core/SDKDebug.h"
#include "sdk/debug/console/DebugConsole.h"

namespace Harbleck::VemraPulsePackage {

class Logger {
public:
    using Arguments = std::vector<std::string>;
    static constexpr const char *COLOR_GRAY = "808080", *COLOR_GREEN = "00FF00", *COLOR_RED = "FF0000";

    static void LogInfo(const std::string& format, Arguments arguments = {}) {
        if (Utils::Debug::Console::DebugConsole::ConsoleOpen()) Write(COLOR_GRAY, format, std::move(arguments));
    }
    static void LogRequest(const std::string& format, Arguments arguments = {}) {
        Write(COLOR_GREEN, format, std::move(arguments));
    }
    static void LogError(const std::string& format, Arguments arguments = {}) {
        Write(COLOR_RED, format, std::move(arguments));
    }

private:
    static void Write(const std::string& color, const std::string& format, Arguments arguments) {
        using Utils::Debug::SDKDebug;
        SDKDebug::LogFormattedString(SDKDebug::VemraPulse, "<color=#" + color + ">" + format + "</color>",
                                     std::move(arguments));
    }
};

}  // namespace Harbleck::VemraPulsePackage
