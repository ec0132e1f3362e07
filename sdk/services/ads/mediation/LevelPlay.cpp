/*
 * Keeps the one mediation client of a run. If none has been set by the first use, the local one is
 * created, so another client must be set before that.
 */
#include "sdk/services/ads/mediation/LevelPlay.h"

#include "engine/system/PerRun.h"
#include "sdk/services/ads/mediation/LocalLevelPlay.h"

namespace Harbleck::IronSourceMediation {

static PerRun<std::unique_ptr<LevelPlay>> mediationClient;

LevelPlay& LevelPlay::Current() {
    if (!*mediationClient) Use(std::make_unique<LocalLevelPlay>());
    return **mediationClient;
}

void LevelPlay::Use(std::unique_ptr<LevelPlay> client) {
    *mediationClient = std::move(client);
}

}  // namespace Harbleck::IronSourceMediation
