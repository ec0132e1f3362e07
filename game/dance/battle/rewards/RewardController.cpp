/*
 * Takes the shop's locked move item for a level, unlocks it, and hands its name and title to both
 * the caller and `Reward`.
 */
#include "game/dance/battle/rewards/RewardController.h"

#include "engine/system/Log.h"
#include "game/economy/shop/ShopPopup.h"

namespace DancingMinigameV2 {

void RewardController::OnStart() {
    if (!Reward::Instance()) Log::Error("Reward instance not found");
}

std::optional<RewardInfo> RewardController::TryGiveNextReward(int levelNumber) const {
    const ShopPopup* shop = ShopPopup::OfScene();
    if (!shop) Log::Error("Shop not found");
    // A missing shop is logged, then treated like a level without a reward.
    const auto item = shop ? shop->TryGetLockedMoveItem(levelNumber) : nullptr;
    if (!item) return {};

    const RewardInfo won{std::string(item->Name()), item->displayTitle};
    item->Unlock();
    // Without a `Reward` instance, the item is still unlocked and returned.
    if (Reward* carrier = Reward::Instance()) carrier->SetReward(won);
    return won;
}

void RewardController::PlaySounds() const {
    for (const auto& clip : soundEffects) SoundController::PlaySound(clip);
}

}  // namespace DancingMinigameV2
