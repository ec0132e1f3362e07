// The packages that the SDK consists of and their versions, for the debug console. Each package registers a class that
// returns its version: `Offers<IOnPackageVersionAdd>::Add<AdsPackageVersions>();`.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/system/DateTime.h"

struct PackageVersion {
    std::string name, version;
    std::optional<DateTime> date;

    // For example "Harbleck Base: 2.1.173 October 19, 2026".
    std::string ToString() const;
    std::string GetFormattedDate() const;
    // "HarbleckBase" becomes "Harbleck Base Package".
    std::string GetFormattedName() const;
};

class IOnPackageVersionAdd {
public:
    virtual ~IOnPackageVersionAdd() = default;
    virtual std::vector<PackageVersion> OnPackageVersionAdd() = 0;
};

class BasePackageVersions : public IOnPackageVersionAdd {
public:
    std::vector<PackageVersion> OnPackageVersionAdd() override;
};

class PackageVersions {
public:
    // Each package of the SDK contributes one inner list.
    static std::vector<std::vector<PackageVersion>> All();
};
