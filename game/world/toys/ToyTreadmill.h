// A treadmill. Each touch makes it faster. At the highest speed it smokes, and one more touch breaks it: the pet is
// thrown off and staggers away. If the pet has walked onto the treadmill, the belt starts only with the first touch.
#pragma once

#include "engine/audio/Voice.h"
#include "engine/draw/particles/Particles.h"
#include "game/world/figures/ToyAnimations.h"
#include "game/world/toys/ToyBase.h"

class ToyTreadmill : public ToyBase {
public:
    Needed<ToyAnimations> animList;  // needs a clip for each speed of the belt
    Needed<Particles> smoke;
    AUTHORED(ToyBase, animList, smoke)

    void OnTouch(const TouchRef& touch) override;
    // Has no effect until the time of the ride is over and the belt has completed its round, so `EquippedUpdate` calls
    // it in each frame.
    void BeginRemove() override;
    void EndRemove() override;
    void LetGo(BaseAnimalBehaviour& pet) override;

protected:
    void OnCreate() override;
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;
    void BeginToyAnimation() override;
    void StopToyAnimation() override;

private:
    void BeginRun();
    void IncreaseSpeed();
    void RemoveWithForce();
    Sequence MakeDizzy(Ref<BaseAnimalBehaviour> pet);

    bool isMaxSpeed = false, canRemove = false;
    Ref<Particles> smokeObj;
    Voice treadmillIdle, preLoop;
};
