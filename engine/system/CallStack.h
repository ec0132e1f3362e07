// The functions on the call stack, innermost first, without those whose name is unknown.
#pragma once

#include <string>
#include <vector>

struct Call {
    std::string space;  // the function's namespace
    std::string owner;  // the function's class
    std::string method;
    std::string Name() const;
};

std::vector<Call> CallStack(int most = 100);
