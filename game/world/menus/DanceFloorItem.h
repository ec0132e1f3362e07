// The place of the dance floor in the main room. When dancing opens a gift box comes to stand there, and once that is
// opened, the floor itself.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/world/menus/ItemWithUnlockCondition.h"

class DanceFloorItem : public ItemWithUnlockCondition {
public:
    Ref<SceneObject> danceFloorPrefab;
    AUTHORED(ItemWithUnlockCondition, danceFloorPrefab)

    SceneObject* DanceFloor() const { return danceFloor; }  // none before its box was opened
    // For the box. False if there is no floor to give.
    bool Unwrap();

    ThingKind Kind() const override { return ThingKind::DanceFloor; }
    std::optional<Vector2> Reach() const override;
    bool OnReturnFrom(Scenes scene) override;

protected:
    UnlockCondition Condition() const override { return UnlockCondition::Dancing; }
    void Init(bool unlocked) override;

private:
    Vector3 DanceFloorPos() const { return {Vector2(Object()->Position()), 0}; }
    void SpawnDanceFloor();
    void TryHideGiftBox();

    Ref<SceneObject> danceFloor;
};
