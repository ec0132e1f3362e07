// Passes data to the next scene, and frees memory before a scene is left.
#pragma once

#include <memory>

#include "engine/draw/Sprite.h"
#include "engine/ui/Graphic.h"
#include "game/core/flow/Singleton.h"

class DancingLevelData;
class AnimalSelectionData;

// Carries the selected dance, or the pet to be dressed, into the next scene. `Init` destroys an earlier carrier.
class PersistantDataLoad : public Component {
public:
    AUTHORED(Component)

    std::shared_ptr<DancingLevelData> data;
    std::shared_ptr<AnimalSelectionData> dressUpData;

    static PersistantDataLoad* Instance();  // null until a scene has called `Init`
    void Init(std::shared_ptr<DancingLevelData> data, std::shared_ptr<AnimalSelectionData> dressUpData);
};

// Frees the large images of a room before the player leaves it, so that they aren't in memory together with the next
// scene's images.
class Optimizer : public Singleton<Optimizer> {
public:
    std::vector<Ref<Sprite>> renderersToRemove;
    std::vector<Ref<Image>> imagesToRemove;
    AUTHORED(Singleton, renderersToRemove, imagesToRemove)

    Sequence UnloadAssets();
};
