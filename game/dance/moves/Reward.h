// Remembers which dance move and which formation the player has won in the dance battle, until the pets show them in
// the room.
#pragma once

#include <optional>

#include "game/dance/moves/DancingManager.h"

struct RewardInfo {
    std::string itemName;  // for example "Jump1" or "FormationStar"
    std::string displayTitle;
    RECORD(itemName, displayTitle)
};

class Reward : public Singleton<Reward> {
public:
    AUTHORED(Singleton)

    void SetReward(RewardInfo reward);

    bool ContainsReward() const { return MoveUnlocked() || FormationUnlocked(); }
    bool MoveUnlocked() const { return unlockedMove.has_value(); }
    bool FormationUnlocked() const { return unlockedFormation.has_value(); }
    // Logs an error and returns -1 if the player has won no move.
    int GetDanceMoveIndex() const;
    // Returns null if the player has won no formation, or if the current scene doesn't have it.
    const DancingFormation* GetDanceFormation() const;

protected:
    void OnCreate() override;

private:
    std::optional<RewardInfo> unlockedMove, unlockedFormation;
};
