/*
 * Keeps a single data carrier alive across scene changes, and drops a room's pictures on request.
 */
#include "game/core/flow/SceneCarriers.h"

#include "engine/scene/Template.h"

static PerRun<Ref<PersistantDataLoad>> carrier;

PersistantDataLoad* PersistantDataLoad::Instance() {
    return carrier->Get();
}

void PersistantDataLoad::Init(std::shared_ptr<DancingLevelData> data,
                              std::shared_ptr<AnimalSelectionData> dressUpData) {
    // The earlier carrier survives scene changes, so it must be destroyed here. A repeated call on
    // the same carrier just replaces its data.
    if (Instance() && Instance() != this) Instance()->Object()->Destroy();
    carrier = Ref(this);
    this->data = std::move(data);
    this->dressUpData = std::move(dressUpData);
    Object()->Survive();
}

Sequence Optimizer::UnloadAssets() {
    for (const auto& sprite : renderersToRemove)
        if (sprite) sprite->SetPicture(nullptr);
    for (const auto& image : imagesToRemove)
        if (image) image->SetPicture(nullptr);
    // Comes after the loops, since a picture that is still shown is still in use.
    Template::ReleaseUnused();
    Assets::ReleaseUnused();
    co_return;
}
