// Numbers from texts that any device may have written: 1.5 is also 1,5, and 1.234,5 may be 1,234.5. A text that is no
// number in any culture is logged and gives the default.
#pragma once

#include <string_view>

class MathUtils {
public:
    static double ParseDouble(std::string_view text, double otherwise = 0);
    static float ParseFloat(std::string_view text, float otherwise = 0);
};
