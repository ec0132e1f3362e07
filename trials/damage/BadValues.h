// What takes the place of a saved value.
#pragma once

#include <string>
#include <vector>

namespace Damage {

// Nothing, the ends of the whole numbers and nonsense for any value; and what is too much for its own kind, be that a
// fraction, a date, a text, a row of numbers or JSON.
std::vector<std::string> BadValuesFor(const std::string& sound);

}  // namespace Damage
