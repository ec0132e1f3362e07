// The place of the dance floor in the main room. When dancing is unlocked, the camera moves here and shows how a gift
// box appears. The dance floor replaces the box when the player opens it.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/world/menus/ItemWithUnlockCondition.h"

class DanceFloorItem : public ItemWithUnlockCondition {
public:
    Ref<SceneObject> danceFloorPrefab;
    AUTHORED(ItemWithUnlockCondition, danceFloorPrefab)

    SceneObject* DanceFloor() const { return danceFloor; }  // null until the player has unpacked the dance floor
    // Shows the dance floor, which the player has found in a gift box. Returns false if `danceFloorPrefab` is null.
    bool Unwrap();

    ThingKind Kind() const override { return ThingKind::DanceFloor; }
    std::optional<Vector2> Reach() const override;
    bool HoldsCamera() const override;
    bool OnReturnFrom(Scenes scene) override;

protected:
    UnlockCondition Condition() const override { return UnlockCondition::Dancing; }
    void Init(bool unlocked) override;

private:
    Vector3 DanceFloorPos() const { return {Vector2(Object()->Position()), 0}; }
    Sequence ShowingNewBox();
    void CreateGiftBox();
    void SpawnDanceFloor();
    void TryHideGiftBox();

    Ref<SceneObject> danceFloor;
};
