// The current call stack as a table for developers.
#pragma once

#include <string>

class DebugTracer {
public:
    // Leaves out the function that calls this one, and functions of the standard library.
    static std::string GetStackTraceString();
};
