// A slide. Its clip carries the rider down, and the ride ends at the bottom.
#pragma once

#include "game/world/toys/ToyBase.h"

class ToySlide : public ToyBase {
public:
    Needed<SceneObject> toySnapPivot;  // moved by the slide's clip
    float slideFor = 1;
    AUTHORED(ToyBase, toySnapPivot, slideFor)

    // At the bottom the rider already stands on the floor, so it doesn't jump off.
    void BeginRemove() override { EndRemove(); }

protected:
    void OnEnable() override;
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;
    bool TakesOnlyPets() const override { return false; }

private:
    Vector3 startPlace{0}, startAngles{0};
    float timer = 0;
};
