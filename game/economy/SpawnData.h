// An entry in a content file's list of objects to create in a room.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/economy/UnicornSpawnData.h"

struct SpawnData {
    SpawnType spawnType = SpawnType::Animal;
    Ref<SceneObject> prefab;
    int animalType = 0;
    RECORD(spawnType, prefab, animalType)
};
