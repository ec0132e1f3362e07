#include "game/minigames/basketball/trophies/TrophyForPopUp.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/minigames/basketball/BasketballGameController.h"

namespace Basketball {

void TrophyForPopUp::OnEnable() {
    if (!std::exchange(isSet, true)) SetTrophyImage();
}

void TrophyForPopUp::SetTrophyImage() {
    const bool wasAskedFor = std::exchange(TempDataManager::Data().CollectingTunesInMinigame, false);
    if (wasAskedFor || PlayerDataManager::SpawnedPortalLockedEgg()) return Show(tune);
    const auto& pictures = BasketballGameController::BasketballControllerInstance()->trophies;
    const int won = PlayerDataManager::TrophyLevel();
    if (ALL_TROPHIES_FLAG() || won <= 0 || won > std::ssize(pictures)) return Object()->Hide();
    Show(pictures[size_t(won - 1)]);
    if (won == std::ssize(pictures)) ALL_TROPHIES_FLAG.Set(true);
}

void TrophyForPopUp::Show(std::shared_ptr<Artwork> picture) {
    trophy->SetPicture(std::move(picture));
    trophy->FitPicture();
}

}  // namespace Basketball
