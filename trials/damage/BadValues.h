// The invalid values that replace a saved value.
#pragma once

#include <string>
#include <vector>

namespace Damage {

// For any value: an empty text, the smallest and largest integers, and nonsense. Also extreme values of its own type: a
// fraction, a date, a text, a list of numbers or JSON.
std::vector<std::string> BadValuesFor(const std::string& sound);

}  // namespace Damage
