// Shows a locked box in the main room. When the player opens the box, the wardrobe appears in its place.
#pragma once

#include "game/world/RoomThing.h"
#include "game/world/wardrobes/DressUpBox.h"

class DressUpGiftController : public Component, public IRoomThing {
public:
    Needed<DressUpBox> dressUpBox;
    Needed<SceneObject> dressUpSpawnPos, wardrobeTemplate;
    Needed<SceneObject> starFxSpawnPos, starFxTemplate;
    AUTHORED(Component, dressUpBox, dressUpSpawnPos, wardrobeTemplate, starFxSpawnPos, starFxTemplate)

    void InitDressUp();
    void TryUnlockDressUp();

    ThingKind Kind() const override { return ThingKind::DressUp; }
    void OnRoomLoad() override { InitDressUp(); }
    void OnPetGrownUp(BaseAnimalBehaviour&) override { TryUnlockDressUp(); }

protected:
    void OnCreate() override { dressUpBox->OnBoxOpen.Add(this, &DressUpGiftController::OnBoxOpened); }

private:
    void OnBoxOpened();
    void SpawnWardrobe();

    bool spawned = false;
};
