// Chooses moves and formations for pets that dance together. To add this component to a scene, use
// templates/Dance/Formations. Scenes with a shop already contain it, since the shop shows previews of formations.
#pragma once

#include <span>

#include "game/core/flow/Singleton.h"

class IRoomCharacter;

struct DancingFormation {
    std::string name;                // without the prefix "Formation", for example "Star"
    std::vector<Vector2> positions;  // x and depth of each dancer's position
    bool isUnlocked = false;         // available from the start of the game
    RECORD(name, positions, isUnlocked)

    bool IsUnlocked() const;
    // Returns the position of a dancer on the room's floor. A `flip` of -1 rotates the formation by 180°.
    Vector3 GetPosition(size_t index, Vector3 dancingCenter, float flip, float dancingDistance) const;
};

class DancingManager : public Singleton<DancingManager> {
public:
    std::vector<DancingFormation> formations;
    bool unlockAll = false;        // for developers: the player gets all formations
    float dancingDistance = 2;     // factor for the positions of a formation
    float distanceThreshold = 64;  // square of the smallest distance between two dancing groups
    AUTHORED(Singleton, formations, unlockAll, dancingDistance, distanceThreshold)

    // Null if there is no such formation.
    const DancingFormation* GetSpecificFormation(std::string_view shortName) const;
    // Returns a random move that the player owns, as a number from `MoveNames::ConvertToDanceMoveIndex`. The flags
    // select the allowed kinds of moves. Returns 0 if the player owns no such move.
    static int GetUnlockedDanceMove(bool walks, bool jumps, bool stays);
    // Returns a dance of 6 to 11 moves that the player owns. It begins and ends with a jump.
    static std::vector<int> GetSequence();

    // --- Placing a group in the room
    std::vector<Vector3> currentDancePositions;  // the centres of all groups that are dancing in this scene

    // A random formation that the player owns, for at most `length` dancers; null if there is none.
    const DancingFormation* GetRandomUnlocked(size_t length) const;
    bool FormationOfLengthAvailable(size_t length) const { return !UnlockedFor(length).empty(); }
    // A random path of `length` points, which starts and ends at (0, 0, 0).
    std::vector<Vector3> GetRelativePositions(size_t length) const;
    static void GetAbsolutePositions(Vector3 startingPos, std::span<Vector3> relative);
    // Whether the centre of these characters is far enough from all groups that are dancing.
    bool DancingPositionAvailable(std::span<const IRoomCharacter* const> closeUnicorns,
                                  const IRoomCharacter& unicorn) const;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    std::vector<const DancingFormation*> UnlockedFor(size_t length) const;
};
