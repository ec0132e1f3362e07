// The place of the hair salon's entrance in the main room: shows the chained present until it was opened, and then the
// cupboard that leads to the salon.
#pragma once

#include "game/world/boxes/HairColoringBox.h"
#include "game/world/menus/ItemWithUnlockCondition.h"

class HairColoringGiftController : public ItemWithUnlockCondition {
public:
    Needed<HairColoringBox> hairColoringBox;  // hidden at first
    Needed<SceneObject> hairColoringSpawnPos, stationTemplate;
    Needed<SceneObject> starFxSpawnPos, starFxPrefab;
    AUTHORED(ItemWithUnlockCondition, hairColoringBox, hairColoringSpawnPos, stationTemplate, starFxSpawnPos,
             starFxPrefab)

    void TryUnlockHairColoring(BaseAnimalBehaviour& animal);

    ThingKind Kind() const override { return ThingKind::HairColoring; }
    void OnRoomLoad() override;
    void OnPetGrownUp(BaseAnimalBehaviour& pet) override { TryUnlockHairColoring(pet); }
    bool HoldsCamera() const override { return hairColoringBox->IsUnlockSequenceActive(); }

protected:
    UnlockCondition Condition() const override { return UnlockCondition::HairColoring; }
    void Init(bool unlocked) override;
    void OnCreate() override { hairColoringBox->OnBoxOpen.Add(this, &HairColoringGiftController::OnBoxOpened); }

private:
    void OnBoxOpened();
    void SpawnHairColoring();

    Ref<SceneObject> hairColoringObject;
};
