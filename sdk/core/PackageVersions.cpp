/*
 * Collects the versions that the SDK's packages report, and formats them for display. `All`
 * creates an object of each registered class and asks it for its list.
 */
#include "sdk/core/PackageVersions.h"

#include <cctype>

#include "engine/system/Startup.h"
#include "engine/system/Text.h"

std::string PackageVersion::ToString() const {
    return name + ": " + version + " " + GetFormattedDate();
}

std::string PackageVersion::GetFormattedDate() const {
    return date ? date->Format("MMMM dd, yyyy") : "";
}

std::string PackageVersion::GetFormattedName() const {
    std::string words;
    for (size_t i = 0; i < name.size(); i++) {
        // Only a capital before a small letter begins a word, so "HarbleckSDKBase" becomes "
        // HarbleckSDK Base". The space at the front is trimmed below.
        const bool beginsWord = std::isupper(name[i]) && i + 1 < name.size() && std::islower(name[i + 1]);
        if (beginsWord) words += ' ';
        words += name[i];
    }
    // Removes "Package" from the name first, so that the word doesn't appear twice.
    return std::string(Text::Trim(Text::Replace(words, "Package", "") + " Package"));
}

std::vector<PackageVersion> BasePackageVersions::OnPackageVersionAdd() {
    return {{"Harbleck Base", "2.1.173", DateTime::Of(2026, 10, 19)}};
}

std::vector<std::vector<PackageVersion>> PackageVersions::All() {
    std::vector<std::vector<PackageVersion>> all;
    for (const auto& package : Offers<IOnPackageVersionAdd>::MakeAll()) all.push_back(package->OnPackageVersionAdd());
    return all;
}
