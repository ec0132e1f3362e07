// Carries a reward from the dance battle to the room, where pets show it. The room destroys this object afterwards. It
// contains the last move and the last formation that were won.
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
    // `GetDanceMoveIndex` and `GetDanceFormation` log an error and return -1 or null if there is no such reward.
    int GetDanceMoveIndex() const;
    const DancingFormation* GetDanceFormation() const;  // looks up the formation in the current scene

protected:
    void OnCreate() override;

private:
    std::optional<RewardInfo> unlockedMove, unlockedFormation;
};
