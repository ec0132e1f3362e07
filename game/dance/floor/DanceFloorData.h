// The moves and formations that the dance floor's scene offers.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/dance/moves/MoveItemData.h"

struct MoveData {
    std::shared_ptr<DanceItemData> move;
    std::shared_ptr<SoundClip> sfx;  // may be null
    RECORD(move, sfx)
};

// The positions for a certain number of dancers, in case they would look unbalanced on the formation's first ones.
struct FormationException {
    int unicornCount = 0;
    std::vector<int> indexesFromPositions;  // an index for each dancer
    RECORD(unicornCount, indexesFromPositions)

    bool CheckIfCanUseThisException(int dancers) const {
        return unicornCount == dancers && std::ssize(indexesFromPositions) == dancers;
    }
};

struct FormationData {
    std::shared_ptr<MoveItemData> formation;
    std::vector<Vector3> positions;  // on the floor, one for each dancer
    std::vector<FormationException> exceptions;
    RECORD(formation, positions, exceptions)
};
