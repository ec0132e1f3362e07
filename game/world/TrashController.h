// Rubbish in the room.
#pragma once

#include "engine/system/Values.h"

// What pets leave behind, as far as they know of it.
class TrashController {
public:
    static void CreateRandomTrash(Vector3 place);
    static void CreateTrashPoop(Vector3 place);
};
