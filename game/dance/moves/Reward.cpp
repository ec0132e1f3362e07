/*
 * Keeps at most one move and one formation, sorted by their names, and converts them on request
 * into what the dancers need.
 */
#include "game/dance/moves/Reward.h"

#include "engine/system/Log.h"
#include "game/dance/moves/MoveItemData.h"

void Reward::OnCreate() {
    Singleton::OnCreate();
    if (IsInstance()) Object()->Survive();
}

void Reward::SetReward(RewardInfo reward) {
    auto& slot = MoveNames::IsFormation(reward.itemName) ? unlockedFormation : unlockedMove;
    // Replaces an earlier reward of the same kind; the other kind is untouched.
    slot = std::move(reward);
}

int Reward::GetDanceMoveIndex() const {
    if (unlockedMove) return MoveNames::ConvertToDanceMoveIndex(unlockedMove->itemName);
    Log::Error("Reward not contains dance move");
    return -1;
}

const DancingFormation* Reward::GetDanceFormation() const {
    if (!unlockedFormation) {
        Log::Error("Reward not contains dance formation");
        return nullptr;
    }
    const DancingManager* manager = DancingManager::Instance();
    // Looks the formation up anew on each call, because only its name outlives a scene's manager.
    return manager ? manager->GetSpecificFormation(MoveNames::ShortName(unlockedFormation->itemName)) : nullptr;
}
