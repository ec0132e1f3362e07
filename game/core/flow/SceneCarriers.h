// Passes data to the next scene, and frees memory before a scene is left.
#pragma once

#include <memory>

#include "engine/draw/Sprite.h"
#include "engine/ui/Graphic.h"
#include "game/core/flow/Singleton.h"

class DancingLevelData;
class AnimalSelectionData;

// Passes the selected dance, or the pet to be dressed, to the next scene. A later instance replaces an earlier one.
class PersistantDataLoad : public Component {
public:
    AUTHORED(Component)

    std::shared_ptr<DancingLevelData> data;
    std::shared_ptr<AnimalSelectionData> dressUpData;

    static PersistantDataLoad* Instance();  // null if there is none
    void Init(std::shared_ptr<DancingLevelData> data, std::shared_ptr<AnimalSelectionData> dressUpData);
};

// Frees the large images of a room before it is left, so that two scenes are never in memory at the same time.
class Optimizer : public Singleton<Optimizer> {
public:
    std::vector<Ref<Sprite>> renderersToRemove;
    std::vector<Ref<Image>> imagesToRemove;
    AUTHORED(Singleton, renderersToRemove, imagesToRemove)

    Sequence UnloadAssets();
};
