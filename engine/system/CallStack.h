// The functions on the call stack, innermost first, without those whose name is unknown.
#pragma once

#include <string>
#include <vector>

struct Call {
    std::string space;  // its namespace
    std::string owner;  // its class
    std::string method;
    std::string Name() const;
};

std::vector<Call> CallStack(int most = 100);
