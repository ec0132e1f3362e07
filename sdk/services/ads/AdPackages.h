// The ad networks that this build brings. Nothing calls them but the SDK's core, once they have joined it here.
#pragma once

namespace Harbleck {

// For the list of what a run begins with.
void ListAdServices();

}  // namespace Harbleck
