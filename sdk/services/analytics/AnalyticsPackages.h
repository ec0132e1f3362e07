// The analytics services that this build brings. Nothing calls them but the SDK's core, once they have joined it here.
#pragma once

namespace Harbleck {

// For the list of what a run begins with.
void ListAnalyticsServices();

}  // namespace Harbleck
