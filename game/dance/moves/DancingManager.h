// What pets can dance together in this scene: the shapes of the formations, and the moves that the player owns. It
// comes with the shop's popups, and alone as templates/Dance/Formations.
#pragma once

#include <span>

#include "game/core/flow/Singleton.h"

class IRoomCharacter;

struct DancingFormation {
    std::string name;                // the short one: "Star"
    std::vector<Vector2> positions;  // of the dancers: across the room, and into its depth
    bool isUnlocked = false;         // from the start
    RECORD(name, positions, isUnlocked)

    bool IsUnlocked() const;
    // On the floor of the room. A flip of -1 turns the shape round.
    Vector3 GetPosition(size_t index, Vector3 dancingCenter, float flip, float dancingDistance) const;
};

class DancingManager : public Singleton<DancingManager> {
public:
    std::vector<DancingFormation> formations;
    bool unlockAll = false;        // for developers: the player gets all formations
    float dancingDistance = 2;     // how far a group spreads
    float distanceThreshold = 64;  // from one group to the next, squared
    AUTHORED(Singleton, formations, unlockAll, dancingDistance, distanceThreshold)

    // None if the table lacks it.
    const DancingFormation* GetSpecificFormation(std::string_view shortName) const;
    // The dance-move index of any owned move of these kinds; 0 if there is none.
    static int GetUnlockedDanceMove(bool walks, bool jumps, bool stays);
    // A dance of six to eleven owned moves, which begins and ends with a jump.
    static std::vector<int> GetSequence();

    // --- Placing a group in the room
    std::vector<Vector3> currentDancePositions;  // the middle of each group that dances in this scene

    // An owned formation for so many dancers or fewer; none if there is none.
    const DancingFormation* GetRandomUnlocked(size_t length) const;
    bool FormationOfLengthAvailable(size_t length) const { return !UnlockedFor(length).empty(); }
    // A stroll of so many points, which ends where it began.
    std::vector<Vector3> GetRelativePositions(size_t length) const;
    static void GetAbsolutePositions(Vector3 startingPos, std::span<Vector3> relative);
    // Whether these would dance far enough from all other groups.
    bool DancingPositionAvailable(std::span<const IRoomCharacter* const> closeUnicorns,
                                  const IRoomCharacter& unicorn) const;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    std::vector<const DancingFormation*> UnlockedFor(size_t length) const;
};
