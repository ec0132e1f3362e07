#include "game/dance/moves/DancingManager.h"

#include "game/core/utility/RandomHelper.h"
#include "game/dance/moves/MoveItemData.h"

bool DancingFormation::IsUnlocked() const {
    return isUnlocked || MoveNames::IsOwned(std::string(MoveNames::FORMATION) + name);
}

// A second one leaves alone: its object may carry popups.
void DancingManager::OnCreate() {
    Instance() ? Destroy() : Singleton::OnCreate();
}

void DancingManager::OnUpdate() {
    if (!std::exchange(unlockAll, false)) return;
    for (const DancingFormation& formation : formations)
        MoveNames::SetOwned(std::string(MoveNames::FORMATION) + formation.name);
}

const DancingFormation* DancingManager::GetSpecificFormation(std::string_view shortName) const {
    const auto found = std::ranges::find(formations, shortName, &DancingFormation::name);
    return found == formations.end() ? nullptr : &*found;
}

int DancingManager::GetUnlockedDanceMove(bool walks, bool jumps, bool stays) {
    const std::pair<std::string, bool> kinds[] = {{"Walk", walks}, {"Jump", jumps}, {"Stay", stays}};
    std::vector<int> owned;
    for (int number = 0; number < MoveNames::MOVES_OF_A_KIND; number++)
        for (const auto& [kind, isWanted] : kinds)
            if (const std::string name = kind + std::to_string(number); isWanted && MoveNames::IsOwned(name))
                owned.push_back(MoveNames::DanceMoveIndex(name));
    return owned.empty() ? 0 : RandomHelper::GetRandom(owned);
}

std::vector<int> DancingManager::GetSequence() {
    std::vector<int> moves(size_t(Random::Shared().Int(6, 12)));
    for (size_t i = 0; i < moves.size(); i++) {
        const bool isBetween = i > 0 && i + 1 < moves.size();
        moves[i] = GetUnlockedDanceMove(isBetween, true, isBetween);
    }
    return moves;
}
