/*
 * Shows as many trophies of the row as the saved level allows, and computes the row's reach from
 * the visible ones.
 */
#include "game/minigames/basketball/trophies/Trophies.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/world/World.h"

namespace Basketball {

void Trophies::InitTrophies() {
    const int won = PlayerDataManager::TrophyLevel();
    for (int i = 0; i < std::ssize(trophies); i++) trophies[i]->SetShown(i < won);
    // The room is extended to the last place of the row, even if only the first trophy is won.
    if (won > 0 && !trophies.empty() && World::Instance())
        World::Instance()->ExtendRoomWidth(trophies.back()->Position().x);
}

Vector2 Trophies::GetMinMax() const {
    Vector2 reach(0);
    for (const auto& trophy : trophies)
        if (trophy && trophy->IsShownItself())
            reach = {std::min(reach.x, trophy->Position().x), std::max(reach.y, trophy->Position().x)};
    return reach;
}

}  // namespace Basketball
