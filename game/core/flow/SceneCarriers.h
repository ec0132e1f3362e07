// What goes along when scenes change, and what is left behind.
#pragma once

#include <memory>

#include "engine/draw/Sprite.h"
#include "engine/ui/Graphic.h"
#include "game/core/flow/Singleton.h"

class DancingLevelData;
class AnimalSelectionData;

// Carries the dance that was chosen, or the pet to dress, into the next scene. A later carrier takes its place.
class PersistantDataLoad : public Component {
public:
    AUTHORED(Component)

    std::shared_ptr<DancingLevelData> data;
    std::shared_ptr<AnimalSelectionData> dressUpData;

    static PersistantDataLoad* Instance();  // or none
    void Init(std::shared_ptr<DancingLevelData> data, std::shared_ptr<AnimalSelectionData> dressUpData);
};

// Lets go of a room's large pictures before it is left, so that two scenes never fill the memory together.
class Optimizer : public Singleton<Optimizer> {
public:
    std::vector<Ref<Sprite>> renderersToRemove;
    std::vector<Ref<Image>> imagesToRemove;
    AUTHORED(Singleton, renderersToRemove, imagesToRemove)

    Sequence UnloadAssets();
};
