// Registers the analytics services that this build contains.
#pragma once

namespace Harbleck {

// Called once at startup.
void ListAnalyticsServices();

}  // namespace Harbleck
