/*
 * Reads the game's branch and commit from `Device::This()`, and returns a fixed placeholder text
 * for one that is empty.
 */
#include "sdk/core/BuildConstants.h"

#include "engine/system/Device.h"

static std::string Or(const std::string& known, const char* placeholder) {
    return known.empty() ? placeholder : known;
}

std::string GeneratorConstants::BranchName() {
    return Or(Device::This().branch, "branch-name-placeholder");
}
std::string GeneratorConstants::CommitId() {
    return Or(Device::This().commit, "commit-id-placeholder");
}
