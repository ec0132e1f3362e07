// The calls that led here, innermost first, as far as they have names.
#pragma once

#include <string>
#include <vector>

struct Call {
    std::string space;  // the namespace
    std::string owner;  // the class
    std::string method;
    std::string Name() const;
};

std::vector<Call> CallStack(int most = 100);
