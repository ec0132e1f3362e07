// Which packages the SDK is made of, in which versions, for the debug console. Each package offers a class that names
// its own: `Offers<IOnPackageVersionAdd>::Add<AdsPackageVersions>();`.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/system/DateTime.h"

struct PackageVersion {
    std::string name, version;
    std::optional<DateTime> date;

    // "Harbleck Base: 2.1.173 October 19, 2026"
    std::string ToString() const;
    std::string GetFormattedDate() const;
    // "HarbleckBase" as "Harbleck Base Package"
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
    // Asks every package anew: the lines of each.
    static std::vector<std::vector<PackageVersion>> All();
};
