// Carries what was won in the dance battle home to the room, whose pets show it and then destroy this. It holds the
// last move and the last formation.
#pragma once

#include <optional>

#include "game/dance/moves/DancingManager.h"

struct RewardInfo {
    std::string itemName;  // "Jump1", "FormationStar"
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
    // Asking for what it doesn't hold is an error, and gives -1 or none.
    int GetDanceMoveIndex() const;
    const DancingFormation* GetDanceFormation() const;  // from the table of the open scene

protected:
    void OnCreate() override;

private:
    std::optional<RewardInfo> unlockedMove, unlockedFormation;
};
