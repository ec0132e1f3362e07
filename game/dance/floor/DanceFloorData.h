// The moves and formations that the dance floor's scene offers.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/dance/moves/MoveItemData.h"

struct MoveData {
    std::shared_ptr<DanceItemData> move;
    std::shared_ptr<SoundClip> sfx;  // may be null
    RECORD(move, sfx)
};

// Lists other positions of a formation for a certain number of dancers, because the dancers' usual positions in the
// formation would look unbalanced.
struct FormationException {
    int unicornCount = 0;
    std::vector<int> indexesFromPositions;  // for each dancer, the index of a position in the formation
    RECORD(unicornCount, indexesFromPositions)

    bool CheckIfCanUseThisException(int dancers) const {
        return unicornCount == dancers && std::ssize(indexesFromPositions) == dancers;
    }
};

struct FormationData {
    std::shared_ptr<MoveItemData> formation;
    std::vector<Vector3> positions;  // positions on the floor, one for each dancer
    std::vector<FormationException> exceptions;
    RECORD(formation, positions, exceptions)
};
