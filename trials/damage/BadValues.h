// Creates invalid values, to test how the game handles damaged saved data.
#pragma once

#include <string>
#include <vector>

namespace Damage {

// Returns damaged versions of a saved value, such as an empty text or an extreme number.
std::vector<std::string> BadValuesFor(const std::string& sound);

}  // namespace Damage
