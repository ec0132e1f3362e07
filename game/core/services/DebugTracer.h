// The current call stack as a table for developers.
#pragma once

#include <string>

class DebugTracer {
public:
    // Without the calling method and without functions of the standard library.
    static std::string GetStackTraceString();
};
