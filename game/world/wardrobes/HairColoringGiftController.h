// Shows a locked box in the main room. When the player opens the box, the entrance to the hair salon appears in its
// place.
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
