// Parses numbers that may be written in any culture's format: 1.5 or 1,5, and 1.234,5 or 1,234.5. If the text isn't a
// number in any culture, this is logged, and the default is returned.
#pragma once

#include <string_view>

class MathUtils {
public:
    static double ParseDouble(std::string_view text, double otherwise = 0);
    static float ParseFloat(std::string_view text, float otherwise = 0);
};
