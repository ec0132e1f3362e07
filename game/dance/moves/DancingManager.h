// What pets can dance together in this scene: the shapes of the formations, and the moves that the player owns. It
// comes with the shop's popups, and alone as templates/Dance/Formations.
#pragma once

#include "game/core/flow/Singleton.h"

struct DancingFormation {
    std::string name;                // the short one: "Star"
    std::vector<Vector2> positions;  // of the dancers: across the room, and into its depth
    bool isUnlocked = false;         // from the start
    RECORD(name, positions, isUnlocked)

    bool IsUnlocked() const;
};

class DancingManager : public Singleton<DancingManager> {
public:
    std::vector<DancingFormation> formations;
    bool unlockAll = false;  // for developers: the player gets all formations
    AUTHORED(Singleton, formations, unlockAll)

    // None if the table lacks it.
    const DancingFormation* GetSpecificFormation(std::string_view shortName) const;
    // The dance-move index of any owned move of these kinds; 0 if there is none.
    static int GetUnlockedDanceMove(bool walks, bool jumps, bool stays);
    // A dance of six to eleven owned moves, which begins and ends with a jump.
    static std::vector<int> GetSequence();

protected:
    void OnCreate() override;
    void OnUpdate() override;
};
