// Each touch makes it run one step faster. At the last step it smokes, and one touch more breaks it: the pet is flung
// off and staggers away. A pet that walked on by itself only stands there until the first touch.
#pragma once

#include "engine/audio/Voice.h"
#include "engine/draw/particles/Particles.h"
#include "game/world/figures/ToyAnimations.h"
#include "game/world/toys/ToyBase.h"

class ToyTreadmill : public ToyBase {
public:
    Needed<ToyAnimations> animList;  // an active clip for each speed
    Needed<Particles> smoke;
    AUTHORED(ToyBase, animList, smoke)

    void OnTouch(const TouchRef& touch) override;
    // Does nothing before the ride's time is over and the belt has finished its round.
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
