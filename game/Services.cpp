#include "game/Services.h"

#include "engine/system/Startup.h"
#include "sdk/core/PackageVersions.h"

void Services() {
    Offers<IOnPackageVersionAdd>::Add<BasePackageVersions>();
}
