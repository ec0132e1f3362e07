// The moves and formations as the dance floor's scene holds them.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/dance/moves/MoveItemData.h"

struct MoveData {
    std::shared_ptr<DanceItemData> move;
    std::shared_ptr<SoundClip> sfx;  // may be none
    RECORD(move, sfx)
};

// Which places so many dancers take, where the first ones would look lopsided.
struct FormationException {
    int unicornCount = 0;
    std::vector<int> indexesFromPositions;  // for each dancer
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
