// The calls that led here, as a table for developers to read.
#pragma once

#include <string>

class DebugTracer {
public:
    // Without the method that asks. Calls of the standard library are left out.
    static std::string GetStackTraceString();
};
