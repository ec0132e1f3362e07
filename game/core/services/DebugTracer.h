// Formats the current call stack as text, for debugging.
#pragma once

#include <string>

class DebugTracer {
public:
    // Returns the call stack, without the function that calls this one and without functions of the standard library.
    static std::string GetStackTraceString();
};
