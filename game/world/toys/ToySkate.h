// A skateboard that rolls back and forth with its rider.
#pragma once

#include "engine/audio/Voice.h"
#include "game/world/toys/ToyBase.h"

class ToySkate : public ToyBase {
public:
    Needed<SceneObject> skateboard;
    AUTHORED(ToyBase, skateboard)

    void BeginRemove() override;

protected:
    void OnCreate() override;
    void EndEquip() override;
    void BeginToyAnimation() override;
    void StopToyAnimation() override;
    // The toy accepts more than pets, which is why EndEquip checks Rider() before using it.
    bool TakesOnlyPets() const override { return false; }

private:
    // Local pose of the board at rest, read once in OnCreate.
    Vector3 startPlace{0};
    Quaternion startRotation{1, 0, 0, 0};
    Voice skateSound;
};
