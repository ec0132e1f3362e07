/*
 * Chooses the popup's picture when it is first enabled: the tune if it was asked for or the locked
 * egg of the portal has spawned, otherwise the newest trophy, or none.
 */
#include "game/minigames/basketball/trophies/TrophyForPopUp.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/minigames/basketball/BasketballGameController.h"

namespace Basketball {

void TrophyForPopUp::OnEnable() {
    if (!std::exchange(isSet, true)) SetTrophyImage();
}

void TrophyForPopUp::SetTrophyImage() {
    // Reading also clears the request, so it counts for one popup only.
    const bool wasAskedFor = std::exchange(TempDataManager::Data().CollectingTunesInMinigame, false);
    if (wasAskedFor || PlayerDataManager::SpawnedPortalLockedEgg()) return Show(tune);
    const BasketballGameController& game = *BasketballGameController::BasketballControllerInstance();
    if (ALL_TROPHIES_FLAG() || !game.HasWonTrophy()) return Object()->Hide();
    const size_t won = size_t(PlayerDataManager::TrophyLevel());
    // Levels count from 1 and the list from 0: level 3 shows the trophy at index 2.
    Show(game.trophies.at(won - 1));
    if (won == game.trophies.size()) ALL_TROPHIES_FLAG.Set(true);
}

void TrophyForPopUp::Show(std::shared_ptr<Artwork> picture) {
    trophy->SetPicture(std::move(picture));
    trophy->FitPicture();
}

}  // namespace Basketball
