// Registers the analytics services that this build contains. After that, only the SDK's core calls them.
#pragma once

namespace Harbleck {

// Called once at startup.
void ListAnalyticsServices();

}  // namespace Harbleck
