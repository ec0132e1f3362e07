// Registers the ad networks that this build contains. After that, only the SDK's core calls them.
#pragma once

namespace Harbleck {

// Called once at startup.
void ListAdServices();

}  // namespace Harbleck
